/*
 * Shows recorded parcels under the title of group 0, with the layer emptied before the scope label
 * is made.
 */
import { groupTitles, RecordedParcels, type RecordedParams } from './RecordedParcels';
import { checkScopeLabel } from './scopeTexts';

/** Opened by links of the server. */
export default function InventoryNoOutPage(params: RecordedParams) {
  return (
    <RecordedParcels
      {...params}
      title={groupTitles[0]}
      scope={checkScopeLabel({ ...params.selectItem, layersNum: '' })}
    />
  );
}
