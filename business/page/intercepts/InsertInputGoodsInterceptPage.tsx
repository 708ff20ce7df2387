/*
 * Takes waybill numbers typed or pasted as free text, together with a tag and an optional courier,
 * and adds them to the intercept list. The submit button only opens a question; saving starts from
 * its answer. Numbers that pass the check are sent, the others are put back into the box for
 * correction, and the page closes only when none are left over. The caller's callback runs after
 * each successful save, including a partial one.
 */
import { partition } from 'es-toolkit';
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { simpleCheckWayBillNo } from '@/app/format/validators';
import { useAsk } from '@/app/hooks/useAsk';
import { useSubmit } from '@/app/hooks/useSubmit';
import { useNavigation } from '@/app/navigation/hooks';
import { useClosePage } from '@/app/navigation/useClosePage';
import type { CooperatingCompany } from '@/app/store/companyRecords';
import { useAppSelector, useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { AlertDialog } from '@/common/components/dialogs/CommonDialog';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { waybillKeyboard } from '@/common/components/inputs/numberInput';
import { FormPage } from '@/common/components/page/FormPage';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { SettingGroup } from '@/common/components/rows/SettingGroup';
import { ExpressBrandPickerModal } from '@/business/components/company/ExpressBrandPickerModal';
import { interceptType } from '@/business/domain/parcel/waybillTags';
import { interceptAddListAction } from './interceptApi';

/**
 * The tag's display name is the state; its code is looked up in interceptType only when saving.
 */
type TagName = keyof typeof interceptType;

/** Adds waybills to the intercept list by hand. `callback` hears of each save. */
export default function InsertInputGoodsInterceptPage({ callback }: { callback?: () => void }) {
  const stationId = useStationId();
  // The picker needs both lists: the station's own selection to choose from, and the full one
  // beside it.
  const { selectCompanyList, expressCompanyList } = useAppSelector(({ express }) => express);
  const { pushTo } = useNavigation();
  const ask = useAsk();
  const close = useClosePage();
  const tags = useRef<PickerPanelHandle>(null);
  const [text, setText] = useState('');
  // Unset until the picker is confirmed, and saving refuses an unset tag. A confirm that brings no
  // name falls back to '到付件'.
  const [tag, setTag] = useState<TagName>();
  const [brand, setBrand] = useState<CooperatingCompany>();
  // One state for both overlays, so the brand picker and the question can't be open together.
  const [open, setOpen] = useState<'brands' | 'question'>();
  const hide = () => setOpen(undefined);

  const save = useSubmit(async () => {
    // Runs before the checks, so the question is gone whichever way the save ends.
    hide();
    // Any run of spaces, line breaks and commas separates. If the check refuses only x, "111,
    // x,,222 " gives 111 and 222 to send and x as invalid; filter drops the empty piece that the
    // space at the end leaves.
    const [mailNos, invalid] = partition(text.split(/[\s,]+/).filter(Boolean), piece => simpleCheckWayBillNo(piece));
    // Text of nothing but separators gets past the submit button and is stopped here. Nothing has
    // been sent yet, and the box keeps its text.
    if (!mailNos.length) return Toast.showShortCenter('单号不能为空或单号不符合规则');
    if (!tag) return Toast.showShortCenter('请选择拦截类型');
    // If this throws, nothing below runs: the text stays for another try and the caller isn't
    // told.
    await ask(interceptAddListAction, {
      stationId,
      companyId: brand?.expressId,
      interceptType: interceptType[tag],
      mailNos,
    });
    // In the example above the box now holds just x. With no invalid numbers it is emptied.
    setText(invalid.join(','));
    // Called before the close, and also when the page stays open, because the accepted numbers are
    // already on the list.
    callback?.();
    Toast.showLongCenter('保存成功');
    if (!invalid.length) close();
  });
  const editBrands = () => {
    // The picker is closed first, so it doesn't lie over the page that opens.
    hide();
    void pushTo({ page: 'CooperateExpressBrandPage' });
  };

  return (
    <FormPage
      title="手动新增"
      hasRows
      submitTitle="确定"
      onSubmit={() => (text ? setOpen('question') : Toast.showShortCenter('输入框不能为空'))}
    >
      <SettingGroup
        hasGap={false}
        rows={[
          { title: '拦截标签', value: tag ?? '请选择', onPress: () => tags.current?.show() },
          { title: '快递公司', value: brand?.expressName ?? '请选择（选填）', onPress: () => setOpen('brands') },
        ]}
      />
      <View style={styles.block}>
        <Text style={styles.caption}>拦截单号</Text>
        <ClearableInput
          style={styles.box}
          inputStyle={styles.text}
          inputProps={{
            value: text,
            onChangeText: setText,
            multiline: true,
            numberOfLines: 20,
            returnKeyType: 'default',
            placeholder: '请输入拦截单号，多行数据可转行或空格隔开',
            placeholderTextColor: ThemeColors.fontGray,
            clearButtonMode: 'while-editing',
            keyboardType: waybillKeyboard(),
          }}
        />
      </View>
      <PickerPanel
        ref={tags}
        pickerTitleText="选择拦截标签"
        pickerData={Object.keys(interceptType)}
        selectedValue={tag && [tag]}
        onConfirm={([name]) => setTag((name || '到付件') as TagName)}
      />
      <ExpressBrandPickerModal
        modalVisible={open === 'brands'}
        renderSwitch={false}
        showEdit
        dataList={selectCompanyList}
        expressCompanyList={expressCompanyList}
        onConfirm={chosen => (chosen ? setBrand(chosen) : Toast.showShortCenter('请选择快递品牌'))}
        onCancel={hide}
        goExpressCooperation={editBrands}
      />
      <AlertDialog
        visible={open === 'question'}
        hiddenTitle
        content="是否保存本页面的内容"
        onCancel={hide}
        button={[{ text: '取消' }, { text: '保存', onPress: save }]}
      />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  block: { marginTop: 10, padding: 10, gap: 10, backgroundColor: 'white' },
  caption: { fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  box: { alignItems: 'flex-start', borderRadius: 4, backgroundColor: ThemeColors.inputBgColor },
  text: { height: 260, padding: 10, paddingLeft: 10, fontSize: 15, lineHeight: 22, textAlignVertical: 'top' },
});
