import { Text } from 'react-native';
import { useAppSelector } from '../../../app/store/hooks';

export function TovikView() {
  const { stationName = '' } = useAppSelector(state => state.user.userInfo);
  return <Text>{stationName.slice(4)}</Text>;
}
