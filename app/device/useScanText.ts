import { useNavigation } from '../navigation/hooks';
import { ensurePermissions } from './permissions';

/** Returns a scan button's press handler: asks for the camera, opens the scanner page, and takes from it nothing but a text. */
export function useScanText(originFrom: string, onText: (text: string) => unknown, onOtherCode?: () => void) {
  const { pushTo } = useNavigation();
  const callback = (scanned: unknown) => {
    if (typeof scanned === 'string') onText(scanned);
    else onOtherCode?.();
  };
  const scan = async () => {
    if (await ensurePermissions('Camera')) await pushTo({ page: 'ScanZbarPage', params: { originFrom, callback } });
  };
  return () => void scan();
}
