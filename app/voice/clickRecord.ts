import { UmengEventClickUtils } from '@/native/modules';

export interface ClickEvent {
  eventKey: string;
  eventName: string;
}

/** Counts a click or a page view for the analytics service. Never fails. */
export async function clickRecord({ eventKey, eventName }: ClickEvent): Promise<void> {
  if (typeof eventKey !== 'string' || typeof eventName !== 'string') return;
  try {
    await UmengEventClickUtils.eventClick({ event: eventKey, label: eventName });
  } catch (error) {
    console.log('cannot record the event', eventKey, error);
  }
}
