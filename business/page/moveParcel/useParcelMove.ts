/*
 * Joins ParcelMove to the app: requests, settings, voice and messages go in as services, and the
 * component renders again when the state changes. ParcelMove itself needs neither React nor the
 * store, so its tests can pass in mocks.
 */
import { useState, useSyncExternalStore } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useAppStore, useStationId } from '@/app/store/hooks';
import { playVoice } from '@/app/voice/playSound';
import { AppAlert, Toast } from '@/common/base/toast';
import { findCustomerByName, getPhoneUser } from '@/business/domain/contactBook/contactBook';
import { containing } from '@/business/domain/contactBook/query';
import { getParcelInfoByMailNoAction, transferParcelAction } from '@/business/domain/parcel/parcelApi';
import { getFrameCode } from '@/business/domain/pickupCode/numbering';
import { ParcelMove } from './ParcelMove';

export function useParcelMove() {
  const userId = useStationId();
  const store = useAppStore();
  const ask = useAsk();
  // Created once, so entries and the fetched parcel outlast each render. The services keep the
  // userId and ask of the first one.
  const [move] = useState(
    () =>
      new ParcelMove({
        getParcel: mailNo => ask(getParcelInfoByMailNoAction, { stationId: userId, mailNo }),
        transfer: request => ask(transferParcelAction, { ...request, stationId: userId }),
        // Takes the first match, or undefined when there is none. An empty name is left out of the
        // query.
        findContact: async (phone, name) =>
          (
            await findCustomerByName({
              userId,
              recipientMobile: containing(phone),
              ...(name && { recipientName: containing(name) }),
            })
          )[0],
        getPhoneUser: phone => getPhoneUser(phone, userId),
        // The settings are read at the time of the call, so a change made after the page opened
        // counts.
        getFrameCode: selectPickerValue =>
          getFrameCode({ selectPickerValue, rkSettingData: store.getState().setting.rkSettingData }),
        say: playVoice,
        tell: Toast.showShortCenter,
        alert: AppAlert.alert,
      }),
  );
  return { move, state: useSyncExternalStore(move.subscribe, move.getState) };
}
