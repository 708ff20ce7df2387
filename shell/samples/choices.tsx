/*
 * Makes the pickers, sheets, menus, tabs and filter panel usable with fixed data. Some are opened
 * through a ref handle, others by a visible flag that the sample holds and must clear itself.
 * Choices are kept in local state and handed back as props, so a control shows the last choice
 * until its page unmounts.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hoursMinDisplayCN, hoursTimes } from '@/app/format/dateWheels';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { ActionSheetView, type ActionSheetHandle } from '@/common/components/dialogs/ActionSheetView';
import { AnimatedDropMenu, type AnimatedDropMenuHandle } from '@/common/components/pickers/AnimatedDropMenu';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';
import { FilterPanel } from '@/common/components/pickers/FilterPanel';
import { KeyValueActionSheet } from '@/common/components/dialogs/KeyValueActionSheet';
import { ListCell } from '@/common/components/rows/ListCell';
import { MultiWheelPickerModal } from '@/common/components/pickers/MultiWheelPickerModal';
import type { OptionSheetHandle } from '@/common/components/dialogs/OptionSheet';
import { PageTabs } from '@/common/components/page/PageTabs';
import { PickerPanel, type PickerPanelHandle } from '@/common/components/pickers/PickerPanel';
import { TopTabMenu } from '@/common/components/page/TopTabMenu';
import type { WheelData } from '@/common/components/pickers/wheels';
import type { SampleGroup } from './sample';

/**
 * Each key is an entry of the first wheel and its array fills the second. The lengths differ on
 * purpose: turning from the second shelf to the third cuts the levels from five to one.
 */
const shelves: WheelData = [
  { '1号货架': ['1层', '2层', '3层'] },
  { '2号货架': ['1层', '2层', '3层', '4层', '5层'] },
  { '3号货架': ['1层'] },
];
/**
 * Three levels deep, with some very long names to show how narrow wheels cope with them.
 */
const regions: WheelData = [
  { 浙江省: [{ 杭州市: ['西湖区', '拱墅区', '滨江区'] }, { 宁波市: ['海曙区', '鄞州区'] }] },
  {
    新疆维吾尔自治区: [{ 克孜勒苏柯尔克孜自治州: ['阿图什市', '阿克陶县'] }, { 乌鲁木齐市: ['天山区', '沙依巴克区'] }],
  },
];
const labels = ['A普通', 'F防水袋', 'H盒子', 'D大件', 'W文件', 'Q其他'];

/**
 * start only sets the first choice; after that the confirmed one counts. Both hold one entry per
 * wheel, from the outer to the inner, such as '2号货架' and then '4层'.
 */
function Picker({ title, data, start }: { title: string; data: WheelData; start: string[] }) {
  const panel = useRef<PickerPanelHandle>(null);
  const [chosen, setChosen] = useState(start);
  return (
    <>
      <ListCell
        title={title}
        content={chosen.join(' ')}
        contentStyle={styles.value}
        onPress={() => panel.current?.show()}
      />
      <PickerPanel
        ref={panel}
        pickerTitleText={title}
        pickerData={data}
        pickerType="nodate"
        selectedValue={chosen}
        onConfirm={setChosen}
        androidNeedModal
      />
    </>
  );
}

/**
 * Covers a single list, the time wheels, and nested data of two and three levels.
 */
const Pickers = () => (
  <View>
    <Picker title="货编标志位" data={labels} start={['D大件']} />
    <Picker title="修改通知时间" data={hoursTimes()} start={hoursMinDisplayCN('18:30')} />
    <Picker title="货架" data={shelves} start={['2号货架', '4层']} />
    <Picker title="所在地区" data={regions} start={['浙江省', '宁波市', '鄞州区']} />
  </View>
);

/**
 * Unlike the nested shelves above, these columns don't depend on each other: every shelf offers
 * the same three levels.
 */
const codeWheels = [{ value: labels }, { value: ['1号货架', '2号货架', '3号货架'] }, { value: ['1层', '2层', '3层'] }];
/**
 * Holds the first entry of each wheel, in wheel order. It is the start value and also what columns
 * fall back to.
 */
const firstCode = ['A普通', '1号货架', '1层'];

function CodeEditor() {
  const [isOpen, setOpen] = useState(false);
  const [code, setCode] = useState(firstCode);
  return (
    <>
      <ListCell
        title="修改包裹编号"
        content={code.join(' ')}
        contentStyle={styles.value}
        onPress={() => setOpen(true)}
      />
      <MultiWheelPickerModal
        visible={isOpen}
        pickerData={codeWheels}
        topMidEl={<Text style={styles.code}>{code.join(' ')}</Text>}
        confirmTextStyle={{ color: ThemeColors.getThemeColor() }}
        onItemSelect={(resetIndex, { index, title }) => {
          // Keeps the columns before the turned one and puts those after it back to their first
          // entry. With 'F防水袋', '3号货架', '2层', choosing '2号货架' at index 1 gives 'F防水袋', '2号货架',
          // '1层'.
          setCode([...code.slice(0, index), title, ...firstCode.slice(index + 1)]);
          // Index 0 is where each wheel has its firstCode entry, so this value and firstCode have
          // to change together.
          resetIndex(0);
        }}
        cancelPress={() => setOpen(false)}
        confirmPress={() => setOpen(false)}
      />
    </>
  );
}

/**
 * The keys are list positions from 0, and the toast shows the key: the first courier gives 0, not
 * a name.
 */
const couriers = ['中通 李师傅', '圆通 王师傅', '韵达 陈师傅', '申通 赵师傅', '极兔 孙师傅', '邮政 周师傅'].map(
  (value, key) => ({ key, value }),
);

/**
 * Both sheets open through their handles, so no open flag is kept here. The destructive index 2
 * counts the cancel option as 0 and so means '问题件'.
 */
function Sheets() {
  const ways = useRef<ActionSheetHandle>(null);
  const courier = useRef<OptionSheetHandle>(null);
  return (
    <View>
      <ListCell title="出库方式" onPress={() => ways.current?.show()} />
      <ListCell title="选择快递员" onPress={() => courier.current?.show()} />
      <ActionSheetView
        ref={ways}
        title="选择出库方式"
        options={[
          { key: 'cancel', name: '取消' },
          { key: 'photo', name: '拍照出库' },
          { key: 'problem', name: '问题件' },
        ]}
        destructiveButtonIndex={2}
        onPress={key => Toast.show(key)}
      />
      <KeyValueActionSheet getRef={courier} items={couriers} onPress={key => Toast.show(`${key}`)} />
    </View>
  );
}

function Menus() {
  const menu = useRef<AnimatedDropMenuHandle>(null);
  const [isMenuOpen, setMenuOpen] = useState(false);
  const [isListOpen, setListOpen] = useState(false);
  // The menu is driven through its handle, and isMenuOpen only mirrors what it was last told.
  // Picking an item must therefore go through here as well, or the next press would call the wrong
  // method.
  const toggle = () => {
    if (isMenuOpen) menu.current?.hiddenMenu();
    else menu.current?.showMenu();
    setMenuOpen(!isMenuOpen);
  };
  return (
    <View>
      <ListCell title="右上角菜单" onPress={toggle} />
      <ListCell title="下拉菜单" onPress={() => setListOpen(true)} />
      <AnimatedDropMenu
        ref={menu}
        menuSelect={[
          { title: '批量处理', Icon: { value: 'list' } },
          { title: '签收不出库', Icon: { value: 'out' } },
        ]}
        itemPress={toggle}
        animateStyle={styles.menu}
      />
      <DropDownMenu
        visible={isListOpen}
        titles={['手机号搜索', '运单号搜索', '货号搜索', '姓名搜索']}
        position="right"
        onTouchedItemIndex={() => setListOpen(false)}
        onCancel={() => setListOpen(false)}
      />
    </View>
  );
}

/**
 * One tab has a count and the others leave it out, whereas noticeTabs passes an explicit 0 except
 * for 128 at index 3.
 */
const statusTabs = [{ title: '待出库' }, { title: '已出库' }, { title: '问题件', count: 3 }, { title: '全部' }];
const noticeTabs = ['全部', '未通知', '通知中', '通知失败', '已通知', '已读', '自主联系', '黑名单'].map(
  (title, index) => ({ title, count: index === 3 ? 128 : 0 }),
);

/**
 * Eight notice tabs of width 90 need 720, more than a usual phone shows at once, while the four
 * status tabs are few enough to compare with them.
 */
function Tabs() {
  const [status, setStatus] = useState(0);
  const [notice, setNotice] = useState(0);
  return (
    <View style={styles.tabs}>
      <PageTabs tabs={statusTabs} selected={status} onPress={setStatus} />
      <TopTabMenu
        menuArray={noticeTabs}
        selectIndex={notice}
        onPress={(_, index) => setNotice(index)}
        menuWidth={90}
        menuStyle={{ width: 90 }}
      />
    </View>
  );
}

/**
 * Gives one single-key object per name, with the position as code, except that the first gets
 * 'all'. options('全部', '自提', '派送') gives all: '全部', 1: '自提', 2: '派送'. So the name that means no
 * restriction must come first.
 */
const options = (...names: string[]) => names.map((name, code) => ({ [code === 0 ? 'all' : String(code)]: name }));
/**
 * The group names are also the keys of the selected record in Filter, so renaming one here means
 * renaming it there.
 */
const groups = {
  通知状态: options('全部', '已通知', '未通知', '通知失败', '部分成功'),
  提货方式: options('全部', '自提', '派送'),
  客户类型: options('全部', '普通客户', '红名单', '黑名单'),
};

/**
 * Each group holds at most one code. Pressing the chosen one again clears it: with '1' set for
 * '提货方式', another '1' gives undefined, while '2' replaces it. Confirming closes the panel and
 * keeps the choice; the other button empties all groups and leaves the panel open.
 */
function Filter() {
  const [isOpen, setOpen] = useState(false);
  // '1' stands for '自提' by its position in options. A group that is left out, such as '客户类型',
  // starts with nothing chosen.
  const [selected, setSelected] = useState<Record<string, string | undefined>>({ 通知状态: 'all', 提货方式: '1' });
  const close = () => setOpen(false);
  return (
    <>
      <ListCell title="筛选" onPress={() => setOpen(true)} />
      <FilterPanel
        visible={isOpen}
        buttons={groups}
        selected={selected}
        onTouchedItemIndex={(code, group) =>
          setSelected({ ...selected, [group]: selected[group] === code ? undefined : code })
        }
        cancelOrConfirmPress={choice => (choice === 'confirm' ? close() : setSelected({}))}
        hiddenPress={close}
        onCancel={close}
        modalStyles={{ height: 82 }}
      />
    </>
  );
}

/**
 * The samples appear in this order, and their captions must be unique, as the group page uses them
 * as keys.
 */
export const choices: SampleGroup = {
  title: '选择、菜单与筛选',
  samples: [
    { title: '标签栏', View: Tabs },
    { title: '筛选面板', View: Filter },
    { title: '菜单', View: Menus },
    { title: '操作表', View: Sheets },
    { title: '滚轮选择', View: Pickers },
    { title: '多列滚轮', View: CodeEditor },
  ],
};

const styles = StyleSheet.create({
  code: { fontSize: 16, fontWeight: '700', color: '#333333' },
  value: { fontSize: 14, textAlign: 'right' },
  menu: { top: 4, right: 10 },
  tabs: { gap: 10 },
});
