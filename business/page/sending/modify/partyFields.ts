/*
 * Gives the two parties of an order one common shape for the pages that edit them. `blocks` maps
 * neutral names to the order's fields, the types derive from it, and `partyFieldsOf` fills such a
 * record from an order.
 */
import type { SendOrderPrintForm, SendOrderRow } from '@/business/domain/types/sendOperations';

/**
 * `as const` keeps the field names as literal types. Without it `PartyFields` would accept any
 * string as a key, and a misspelt field would go unnoticed.
 */
export const blocks = {
  寄件人: {
    name: 'sendName',
    phone: 'sendPhone',
    province: 'sendProvince',
    city: 'sendPlace',
    area: 'sendArea',
    address: 'sendDeatilPlace',
  },
  收件人: {
    name: 'receiveName',
    phone: 'receivePhone',
    province: 'receiveProvince',
    city: 'receivePlace',
    area: 'receiveArea',
    address: 'receiveDetailPlace',
  },
} as const;

export type BlockTitle = keyof typeof blocks;
export type PartyFields = Record<(typeof blocks)[BlockTitle][keyof (typeof blocks)[BlockTitle]], string>;

/** An order in any of its forms. */
export type AnyOrder = SendOrderPrintForm & SendOrderRow & { sendDeatilPlace?: string };

/**
 * The sender's place can come under several names, and `||` also skips empty ones: a `send_city`
 * of '' with a `sendCity` of '杭州市' gives '杭州市'. The receiver's has one name each, so `??`
 * suffices.
 */
export const partyFieldsOf = (order: Partial<AnyOrder>): PartyFields => ({
  sendName: order.sendName ?? '',
  sendPhone: order.sendPhone ?? '',
  sendProvince: order.send_province || order.sendProvince || '',
  sendPlace: order.send_city || order.sendPlace || order.sendCity || '',
  sendArea: order.send_area || order.sendArea || '',
  sendDeatilPlace: order.send_address || order.sendDeatilPlace || order.sendAddress || '',
  receiveName: order.receiveName ?? '',
  receivePhone: order.receivePhone ?? '',
  receiveProvince: order.receiveProvince ?? '',
  receivePlace: order.receivePlace ?? '',
  receiveArea: order.receiveArea ?? '',
  receiveDetailPlace: order.receiveDetailPlace ?? '',
});
