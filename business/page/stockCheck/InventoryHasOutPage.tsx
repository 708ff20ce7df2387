/*
 * Shows one group of a recorded check, titled by `type`, with group 0 when none is given.
 */
import { groupTitles, RecordedParcels, type RecordedParams } from './RecordedParcels';
import { checkScopeLabel } from './scopeTexts';

export default function InventoryHasOutPage(params: RecordedParams) {
  return (
    <RecordedParcels
      {...params}
      title={groupTitles[params.type ?? 0]}
      scope={checkScopeLabel(params.selectItem ?? {})}
    />
  );
}
