/*
 * Connects a `FreightCollection` to React: it creates one for the page, feeds it the current
 * services, tells it whether the page is in front, and renders its sheet and payment code from its
 * state.
 */
import { useEffect, useState, useSyncExternalStore } from 'react';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { usePageFocus } from '@/app/navigation/hooks';
import { appConfirmSendPriceAndWeightActionName, createSendApi } from '@/business/domain/sendOrder/sendApi';
import { wholeReply } from '@/app/request/wholeReply';
import { useStationId } from '@/app/store/hooks';
import { callWithLoading } from '@/app/store/loading';
import { useSendService } from '../useSendService';
import { CollectPaymentSheet } from './CollectPaymentSheet';
import { collectingPages, FreightCollection, type CollectionServices } from './FreightCollection';
import { QrPaymentModal } from './QrPaymentModal';

/**
 * The whole envelope is needed, since the collection reads the code and message of a refusal as
 * well as the data.
 */
const confirmAction = callWithLoading(wholeReply(createSendApi(appConfirmSendPriceAndWeightActionName)));

/** `collect` reads an order and opens the sheet on it; the page renders `collectionViews`. */
export function useFreightCollection(
  page: keyof typeof collectingPages,
  steps: Pick<CollectionServices, 'show' | 'reload' | 'print' | 'printPaid'>,
) {
  const ask = useAsk();
  const send = useSendService();
  const stationId = useStationId();
  const [collection] = useState(() => new FreightCollection(collectingPages[page]));
  // Without a dependency list this runs after each render, so the one lasting collection works
  // with the latest `steps` and `stationId`.
  useEffect(() =>
    collection.workWith({ ...steps, send, confirm: request => ask(confirmAction, { stationId, ...request }) }),
  );
  usePageFocus({
    componentWillAppear: () => collection.setOnTop(true),
    componentWillDisappear: () => collection.setOnTop(false),
  });
  return { collect: useSubmit(collection.open), collectionViews: <CollectionViews collection={collection} /> };
}

/**
 * Subscribing here and not in the hook keeps each typed character from rendering the whole page
 * again.
 */
function CollectionViews({ collection }: { collection: FreightCollection }) {
  const state = useSyncExternalStore(collection.subscribe, collection.getState);
  return (
    <>
      {state.paySelectViewShow && <CollectPaymentSheet state={state} collection={collection} />}
      {state.payViewShow && (
        <QrPaymentModal
          codeUrl={state.codeUrl}
          title={state.payTypeTitle}
          payMoney={state.payMoney}
          onCancel={collection.closeCode}
        />
      )}
    </>
  );
}
