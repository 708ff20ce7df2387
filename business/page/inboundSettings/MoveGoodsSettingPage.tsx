/*
 * Lets the station choose whether parcels get a new pick-up code when they move. The stored code
 * comes from the settings slice and decides which of the two rows is ticked; a tap sends the new
 * code with the station's id and then leaves the page. The page writes nothing to the store
 * itself, so the tick follows whatever the save action puts there. The help texts below the rows
 * are fixed.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useClosePage } from '@/app/navigation/useClosePage';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { ChoicePage } from '@/common/components/page/ChoicePage';
import { settingTransferEncodeType } from '@/business/domain/codes';
import { setTransferEncodeTypeAction } from '@/business/domain/setting/settingSavers';

const { CHANGECODE, NOTCHANGECODE } = settingTransferEncodeType;
const choices = { [CHANGECODE]: { title: '移库改变提货码' }, [NOTCHANGECODE]: { title: '移库不改变提货码' } };

/**
 * Each text is also the React key of its block, so no two entries may share one. An entry without
 * a heading shows its text alone.
 */
const help = [
  {
    text: '移库：是指对当日滞留件的处理方式（同一包裹每天只限移库一次），移库后无论是否改变提货码都将发送催提短信给用户。 (注：催提短信为取件短信加“催提通知”四个字，可能会导致单条短信字数过多拆分为两条的情况。',
  },
  {
    heading: '【移库改变提货码】',
    text: '该方式适用于货架变更的移库处理，操作每个滞留件时默认清空提货码。 普通版发送短信更换提货码。专业版发送短信提货码为修改后的包裹编号',
  },
  {
    heading: '【移库不改变提货码】',
    text: '该方式适用于货架不变更的移库处理，操作滞留件时默认显示原提货码，且不可修改。 普通版、专业版发送短信提货码都不变。',
  },
];

/** Whether a parcel that moves to another shelf gets a new pick-up code. */
export default function MoveGoodsSettingPage() {
  const userId = useStationId();
  const current = useAppSelector(({ setting }) => setting.settingData.transferEncodeType);
  const ask = useAsk();
  const close = useClosePage();
  const choose = useSubmit(async (transferEncodeType: keyof typeof choices) => {
    // Closing waits for the request; if it throws, the page stays open.
    await ask(setTransferEncodeTypeAction, { transferEncodeType, userId });
    close();
    return 'done';
  });
  // With CHANGECODE stored, its own row compares it with NOTCHANGECODE and is ticked, while the
  // other row compares it with CHANGECODE and is not.
  const other = (code: string) => (code === CHANGECODE ? NOTCHANGECODE : CHANGECODE);
  return (
    <ChoicePage title="包裹移库设置" choices={choices} isChosen={code => current !== other(code)} choose={choose}>
      <View style={styles.help}>
        {help.map(({ heading, text }) => (
          <View key={text}>
            {heading && <Text style={styles.heading}>{heading}</Text>}
            <Text style={styles.text}>{text}</Text>
          </View>
        ))}
      </View>
    </ChoicePage>
  );
}

const styles = StyleSheet.create({
  help: { padding: 10, gap: 10 },
  heading: { fontSize: 14, lineHeight: 20, fontWeight: '700', color: ThemeColors.titleColor },
  text: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
});
