/*
 * Makes up the head of a contact list: a card with the numbers of customers and WeChat fans, and a
 * search row with a filter menu. The parent owns the customer count, the search text and the
 * query, and hears of syncing, typing and a chosen filter through callbacks. What is kept here is
 * the fan count, which the card loads itself, and whether and where the menu is open.
 */
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAsk } from '@/app/hooks/useAsk';
import { useLoad } from '@/app/hooks/useLoad';
import { useStationId } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { ClearableInput } from '@/common/components/inputs/ClearableInput';
import { Icon } from '@/common/components/media/Icon';
import { DropDownMenu } from '@/common/components/pickers/DropDownMenu';
import { VerticalLine } from '@/common/components/rows/lines';
import { recipientStatus } from '@/business/domain/codes';
import type { ContactQuery } from '@/business/domain/contactBook/contactBook';
import { getWechatFansNumAction } from '@/business/domain/recipient/recipientApi';

export function ContactsSummary({ count, onSync }: { count: number; onSync: () => void }) {
  const stationId = useStationId();
  const ask = useAsk();
  // Asked for again each time the page appears. Until a reply comes the figure shows '0', and ||
  // gives the same for a number that is missing or empty.
  const { data } = useLoad(() => ask(getWechatFansNumAction, { stationId }), { onEachAppear: true });
  return (
    <View style={styles.card}>
      <View style={styles.half}>
        <Figure count={count} title="客户" />
        <TouchableOpacity style={styles.sync} hitSlop={10} onPress={onSync} accessibilityRole="button">
          <Icon name="refresh" size={14} color={ThemeColors.titleColor} />
          <Text style={styles.caption}>同步</Text>
        </TouchableOpacity>
      </View>
      <VerticalLine height={36} />
      <View style={styles.half}>
        <Figure count={data?.wechatFansNum || '0'} title="微信粉丝" />
      </View>
    </View>
  );
}

/**
 * The title is also the testID of the number, so changing a title changes how tests find its
 * figure.
 */
function Figure({ count, title }: { count: string | number; title: string }) {
  return (
    <View style={styles.figure}>
      <Text testID={title} style={styles.count}>
        {count}
      </Text>
      <Text style={styles.caption}>{title}</Text>
    </View>
  );
}

/**
 * Pairs each menu title with the query fields it stands for. The menu follows the order written
 * here, and the keys go no further than this table. 全部 carries no fields and so adds no condition.
 */
const filters = {
  all: { title: '全部', fields: {} },
  wechatAndms: { title: '微信/短信', fields: { sendType: 1 } },
  bySelf: { title: '自主联系', fields: { sendType: 3 } },
  no: { title: '不通知', fields: { sendType: 4 } },
  ms: { title: '短信通知', fields: { sendType: 2 } },
  blacklist: { title: '黑名单', fields: { status: recipientStatus.black } },
  authentication: { title: '实名认证', fields: { authentication: 1 } },
  redlist: { title: '红名单', fields: { status: recipientStatus.red } },
  noName: { title: '未命名', fields: { recipientName: '' } },
  xieyi: { title: '协议客户', fields: { isAgreementCustomer: 1 } },
};

interface ContactsSearchProps {
  text: string;
  onType: (text: string) => void;
  /**
   * Gets the fields of the one entry pressed. Entries aren't combined here, so what becomes of an
   * earlier filter is up to the parent.
   */
  onFilter: (fields: ContactQuery) => void;
}

export function ContactsSearch({ text, onType, onFilter }: ContactsSearchProps) {
  const row = useRef<View>(null);
  const [menuTop, setMenuTop] = useState(0);
  const [showsMenu, setShowsMenu] = useState(false);
  // The row is measured at each opening, because its place on the screen can change. A row at y
  // 100 that is 60 high puts the menu at 140, overlapping the row by 20. measureInWindow answers
  // through a callback, so the menu may be told to show before its new top is known.
  const openMenu = () => {
    // The menu is long, and an open keyboard would take up the lower part of the screen.
    Keyboard.dismiss();
    row.current?.measureInWindow((_x, y, _width, height) => setMenuTop(y + height - 20));
    setShowsMenu(true);
  };
  // Each filter becomes a menu entry whose press reports its fields and then closes the menu, as
  // showsMenu is state of this component.
  const entries = Object.values(filters).map(({ title, fields }) => ({
    title,
    onPress() {
      onFilter(fields);
      setShowsMenu(false);
    },
  }));
  // Without collapsable={false} Android could flatten the row away, and openMenu would have no
  // native view to measure.
  return (
    <View ref={row} collapsable={false} style={styles.searchRow}>
      <View style={styles.box}>
        <Icon name="search" size={18} color={ThemeColors.contentColor} />
        <ClearableInput
          style={styles.field}
          inputStyle={styles.typed}
          inputProps={{ placeholder: '搜索', value: text, clearButtonMode: 'while-editing', onChangeText: onType }}
        />
      </View>
      <TouchableOpacity style={styles.filter} onPress={openMenu} accessibilityRole="button">
        <Icon name="filter" size={18} color={ThemeColors.titleColor} />
        <Text style={styles.filterText}>筛选</Text>
      </TouchableOpacity>
      <DropDownMenu
        visible={showsMenu}
        position="right"
        style={{ marginTop: menuTop }}
        itemButtonContainerStyle={styles.entry}
        titles={entries}
        onCancel={() => setShowsMenu(false)}
      />
    </View>
  );
}

/**
 * Tabular figures give each digit the same width, so a count doesn't jitter when its digits
 * change. The search row has no right padding because the filter button brings its own, which
 * makes that edge part of the button. The field stretches to the full height of the box, whose
 * other content is centred.
 */
const styles = StyleSheet.create({
  card: {
    margin: 10,
    paddingVertical: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 10,
    backgroundColor: 'white',
  },
  half: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 15 },
  figure: { alignItems: 'center' },
  count: {
    fontSize: 24,
    lineHeight: 30,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    color: ThemeColors.titleColor,
  },
  caption: { fontSize: 13, lineHeight: 18, color: ThemeColors.contentColor },
  sync: {
    height: 28,
    paddingHorizontal: 10,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 3,
    borderRadius: 14,
    backgroundColor: ThemeColors.inputBgColor,
  },
  searchRow: {
    paddingLeft: 10,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: 'white',
  },
  box: {
    flex: 1,
    height: 40,
    paddingLeft: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    borderRadius: 20,
    backgroundColor: ThemeColors.inputBgColor,
  },
  field: { flex: 1, alignSelf: 'stretch' },
  typed: { fontSize: 16 },
  filter: { height: 44, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center', gap: 3 },
  filterText: { fontSize: 14, lineHeight: 20, color: ThemeColors.titleColor },
  entry: { height: 40 }, // all ten fit on a small phone
});
