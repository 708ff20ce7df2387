import { useState } from 'react';
import { useNavigation } from '@/app/navigation/hooks';
import { DockingWebPage } from './DockingWebPage';

/** The server's own docking page, loaded anew after each change. */
export default function ExpressButtPage({ uri }: { uri: string }) {
  const [address, setAddress] = useState(uri);
  const { popTo } = useNavigation();
  const reload = () => setAddress(`${address}&date11=${Date.now()}`);
  return <DockingWebPage uri={address} onDone={reload} onBackPress={() => void popTo()} />;
}
