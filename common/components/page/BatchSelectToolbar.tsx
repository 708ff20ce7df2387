/*
 * A `BatchBar` whose label is centred in a fixed width of 50.
 */
import { BatchBar, type BatchBarProps } from './BatchBar';

export function BatchSelectToolbar(props: BatchBarProps) {
  return <BatchBar {...props} labelStyle={{ width: 50, textAlign: 'center' }} />;
}
