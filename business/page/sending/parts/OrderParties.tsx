/*
 * Lays out an order's two parties, sender above receiver, each with its address joined into one
 * string. The sender's address comes from the print form's fields, or from the ordinary ones when
 * those are all empty; the two sets are never mixed.
 */
import type { ReactNode } from 'react';
import type { SendOrderPrintForm } from '@/business/domain/types/sendOperations';
import { HorizontalLine } from '@/common/components/rows/lines';
import { PartyRow } from './marks';

/**
 * Every field may be absent: `join('')` turns undefined into nothing, so a province and a detail
 * without city or area simply run together.
 */
type Order = Partial<SendOrderPrintForm>;

/** The print form has names of its own for the sender's address. */
const getSendAddressText = (order: Order) =>
  [order.send_province, order.send_city, order.send_area, order.send_address].join('') ||
  [order.sendProvince, order.sendCity, order.sendArea, order.sendAddress].join('');

const getReceiveAddressText = (order: Order) =>
  [order.receiveProvince, order.receivePlace, order.receiveArea, order.receiveDetailPlace].join('');

export const OrderParties = ({ order, senderBadge }: { order: Order; senderBadge?: ReactNode }) => (
  <>
    <PartyRow
      party="sender"
      name={order.sendName}
      phone={order.sendPhone}
      address={[getSendAddressText(order)]}
      badge={senderBadge}
    />
    <HorizontalLine />
    <PartyRow
      party="receiver"
      name={order.receiveName}
      phone={order.receivePhone}
      address={[getReceiveAddressText(order)]}
    />
  </>
);
