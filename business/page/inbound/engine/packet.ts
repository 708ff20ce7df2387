/*
 * Builds the request that saves the one parcel on the form, from the form's state, the station's
 * settings and the code's two ready-made parts. `formatPacketData` fills in the delivery, company
 * and courier fields and wraps the single entry that `formatPacket` makes. The switches decide
 * which optional fields that entry has.
 */
import { deliveryType } from '@/business/domain/codes';
import { letterOf } from '@/business/domain/pickupCode/storedCode';
import type { PacketInfo, SavePacketRequest } from '@/business/domain/types/parcel';
import type { Station } from './services';
import type { InboundState } from './state';
import type { InboundSwitches } from './switches';

interface Parcel {
  state: InboundState;
  settings: Station['rkSettingData'];
  /** The code's two parts. */
  title: string;
  number: string;
}

/** The phone that a parcel is saved with: that of the contact when the field was emptied. */
export const phoneOf = ({ inputPhone, sevenPhone, lastPhone }: InboundState, { keepsSplitPhone }: InboundSwitches) =>
  inputPhone || (keepsSplitPhone ? sevenPhone + lastPhone : '');

/**
 * A title in which `letterOf` finds no letter gets an A in front, so "12-" would become "A12-".
 */
const withLetter = (title: string) => (letterOf(title) ? title : `A${title}`);
const lightColors = ['7', '8', '9'];

function formatPacket({ state, settings, title, number }: Parcel, switches: InboundSwitches): PacketInfo {
  const { packetFields, restoresLetter } = switches;
  const [recipientMobile, recipientName] = [phoneOf(state, switches), state.inputName];
  // The index is 0, 1 or 2; the draw is repeated on each call, so building the same parcel twice
  // may give two colours.
  const color = lightColors[Math.floor(Math.random() * lightColors.length)];
  // Spreading a switch that is off adds nothing, so the key is absent, not empty.
  return {
    frameCode: restoresLetter && settings.noShowCharacter ? withLetter(title) : title,
    mailNo: state.barcode,
    num: number,
    recipientMobile,
    recipientName,
    ...(packetFields.lightDevice && { lightDeviceCode: state.qjcode, lightDeviceColor: state.qjcode && color }),
    comment: state.recipientLabel,
    ...(packetFields.recipient && { mobile: recipientMobile, repeatType: 0, name: recipientName }),
    type: state.wayBillType || '0',
    ...(packetFields.encodeType && { encodeType: settings.parcelEncodeType }),
  };
}

/** The request that saves the parcel on the form. */
export function formatPacketData(
  parcel: Parcel,
  switches: InboundSwitches,
): Omit<SavePacketRequest, 'stationId' | 'stationName' | 'source'> {
  const { selectCompany, selectCourier } = parcel.state;
  // `??` replaces only null and undefined: an empty `expId` goes out as it is, not as "0".
  return {
    goodsGoingType: parcel.settings.deliveryType === deliveryType.close ? '1' : '2',
    inputWay: '0',
    privacySheet: switches.privacySheet,
    companyId: selectCompany.companyId ?? '',
    companyName: selectCompany.companyName ?? '',
    expId: selectCourier.expId ?? '0',
    packetInfo: [formatPacket(parcel, switches)],
  };
}
