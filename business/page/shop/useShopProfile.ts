/*
 * Loads the shop's record and its map position, and saves contact details and the storefront
 * photo. Contact changes are laid over the loaded record at once, whereas a new photo shows only
 * after the reload that follows its upload. Both loads run again each time the page appears.
 */
import { useState } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useStationId } from '@/app/store/hooks';
import { usePhotoUpload, type PhotoSource } from '@/business/components/photos/usePhotoUpload';
import type { StoreInformation } from '@/business/domain/types/store';
import { updateUserInfoNoCheckAction } from '@/business/domain/user/userActions';
import { getUserLngLatAction, getUserStoreInformationAction } from '@/business/domain/user/userApi';
import { Toast } from '@/common/base/toast';
import { withStorefrontPhoto } from './profile';

type Contact = Pick<StoreInformation, 'storeTime' | 'userPhone'>;

/** The shop's record, and the changes that need no review. No save wipes a field that hasn't been loaded. */
export function useShopProfile() {
  const userId = useStationId();
  const ask = useAsk();
  const photos = usePhotoUpload({ owner: userId });
  const fetchShop = async () => (await ask(getUserStoreInformationAction, { userId })) ?? {};
  const position = useLoad(() => ask(getUserLngLatAction, { userId }), { onEachAppear: true });
  const { data: loaded, reload } = useLoad(fetchShop, { onEachAppear: true });
  // Changes stay on screen, saved or not, until the record is loaded again.
  const [changed, setChanged] = useState<{ of?: StoreInformation; fields?: Contact }>({});
  // Changes count only for the very record object they were made on. A reload brings a new object,
  // and the old changes drop away by themselves.
  const changes = changed.of === loaded ? changed.fields : undefined;
  const shop: StoreInformation = { ...loaded, ...changes };

  const saveContact = useSubmit(async (change: Contact) => {
    // Set before the request, so the screen shows the change at once. Earlier changes are kept
    // under the new one.
    setChanged({ of: loaded, fields: { ...changes, ...change } });
    // Changing only the phone number also sends the known opening hours. Without a loaded record
    // just the change is sent, as the other field's value isn't known.
    const known = loaded && { storeTime: shop.storeTime, userPhone: shop.userPhone };
    await ask(updateUserInfoNoCheckAction, { userId, ...known, ...change });
    Toast.showShortBottom('修改成功~');
  });

  const changePhoto = useSubmit(async (source: PhotoSource) => {
    // The stored list of photos is needed to replace just the last, so it is fetched now if it
    // hasn't been loaded.
    const { url } = loaded ?? (await fetchShop());
    const photo = await photos.pickAndUpload(source);
    // Without a new photo nothing is saved or reloaded.
    if (!photo) return;
    await ask(updateUserInfoNoCheckAction, { userId, url: withStorefrontPhoto(url, photo) });
    await Promise.all([position.reload(), reload()]);
  });

  // One coordinate is enough; missing values and the number 0 count as none.
  const hasPosition = Boolean(position.data?.lat || position.data?.lng);
  return { shop, isLoaded: loaded !== undefined, hasPosition, saveContact, changePhoto };
}
