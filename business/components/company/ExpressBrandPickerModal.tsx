/*
 * Shows a bottom sheet with a list of express brands and hands the tapped one to its owner. The
 * chosen row is kept here as an index, which highlights the row and tells BrandList where to
 * scroll. Visibility and the switch's position belong to the owner: the sheet merely asks for
 * changes through callbacks. `renderSwitch` picks between two headers and decides whether rows
 * carry logos, which are found by matching a brand to the company catalogue.
 */
import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CooperatingCompany, ExpressCompany } from '@/app/store/companyRecords';
import { iosBottom } from '@/common/base/screen';
import { ThemeColors } from '@/common/base/theme';
import { BottomSheet } from '@/common/components/dialogs/BottomSheet';
import { CourierBadge } from '@/common/components/media/CourierBadge';
import { Icon } from '@/common/components/media/Icon';
import { HorizontalLine } from '@/common/components/rows/lines';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import { getBrandLogo } from '@/business/domain/companyLogo';

/** Catalogue and cooperation name the same company in two ways. */
export type ExpressBrand = Partial<CooperatingCompany & Pick<ExpressCompany, 'companyId' | 'companyName'>>;

/**
 * Generic in the brand, so that `onConfirm` gives back the owner's own record type with whatever
 * further fields it has.
 */
interface ExpressBrandPickerModalProps<Brand extends ExpressBrand> {
  modalVisible: boolean;
  /**
   * Shown in this order and keyed by position, so two entries with the same id or name do no harm
   * to the keys.
   */
  dataList: readonly Brand[];
  /** Undefined when "确定" is pressed before a brand was chosen. */
  onConfirm?: (brand?: Brand) => void;
  /** Asks the owner to hide the sheet. */
  onCancel: () => void;
  /** True: with the switch for recognising companies, and a tap settles it. False: with logos and "确定". */
  renderSwitch?: boolean;
  /**
   * Passed straight to the switch. After `onSyncPress` the owner has to hand in the new value, as
   * no copy of it is held here.
   */
  switchValue?: boolean;
  onSyncPress?: (isOn: boolean) => void;
  /** Offers to edit the brands even without the switch. */
  showEdit?: boolean;
  /**
   * Called by the edit row. `onCancel` isn't called along with it, so an owner that wants the
   * sheet gone has to hide it itself.
   */
  goExpressCooperation?: () => void;
  /** Where the logos are looked up. */
  expressCompanyList?: readonly ExpressCompany[];
}

/**
 * Shared by the row's style and the scroll offset in BrandList. A row of another height would make
 * the list stop at the wrong place.
 */
const rowHeight = 40;

/** Chooses an express company among the station's own. */
export function ExpressBrandPickerModal<Brand extends ExpressBrand>({
  modalVisible,
  dataList,
  onConfirm,
  onCancel,
  renderSwitch = true,
  switchValue,
  onSyncPress,
  showEdit = false,
  goExpressCooperation,
  expressCompanyList = [],
}: ExpressBrandPickerModalProps<Brand>) {
  // -1 means no choice yet: no row matches it, and `dataList[-1]` is undefined, which is what "确定"
  // then hands over.
  const [currentIndex, setCurrentIndex] = useState(-1);
  // A tap does this in both modes: it reports the brand first and then asks to close. "确定" reports
  // the current brand again but doesn't ask to close.
  const choose = (brand: Brand, index: number) => {
    setCurrentIndex(index);
    onConfirm?.(brand);
    onCancel();
  };
  // Stands on the right beside the switch, and moves to the left when "确定" takes the right side.
  const cancel = <HeaderButton title="取消" onPress={onCancel} />;
  return (
    <BottomSheet visible={modalVisible} onCancel={onCancel} style={styles.sheet}>
      <View style={styles.header}>
        <View style={styles.side}>
          {renderSwitch ? (
            <View style={styles.recognition}>
              <ThemeSwitch value={switchValue} onValueChange={onSyncPress} accessibilityLabel="自动识别快递" />
              <Text style={styles.recognitionText}>自动识别快递</Text>
            </View>
          ) : (
            cancel
          )}
        </View>
        <Text style={styles.title}>选择快递</Text>
        <View style={[styles.side, styles.right]}>
          {renderSwitch ? (
            cancel
          ) : (
            <HeaderButton
              title="确定"
              color={ThemeColors.getThemeColor()}
              onPress={() => onConfirm?.(dataList[currentIndex])}
            />
          )}
        </View>
        <HorizontalLine bottom={0} left={0} right={0} />
      </View>
      <BrandList currentIndex={currentIndex}>
        {dataList.map((brand, index) => (
          <TouchableOpacity
            key={index}
            style={styles.row}
            onPress={() => choose(brand, index)}
            accessibilityRole="button"
          >
            {!renderSwitch && <CourierBadge size={19} company={findLogo(brand, expressCompanyList)} />}
            <Text
              numberOfLines={1}
              style={[styles.name, index === currentIndex && [styles.current, { color: ThemeColors.getThemeColor() }]]}
            >
              {brand.expressName || brand.companyName}
            </Text>
          </TouchableOpacity>
        ))}
      </BrandList>
      {(renderSwitch || showEdit) && (
        <TouchableOpacity style={styles.edit} onPress={goExpressCooperation} accessibilityRole="button">
          <HorizontalLine top={0} left={0} right={0} />
          <Icon name="edit" size={18} color={ThemeColors.contentColor} />
          <Text style={styles.editText}>编辑合作快递品牌</Text>
        </TouchableOpacity>
      )}
    </BottomSheet>
  );
}

/** Keeps the current row in sight, second from the top, also when the sheet opens again. */
function BrandList({ currentIndex, children }: { currentIndex: number; children: ReactNode }) {
  const list = useRef<ScrollView>(null);
  // False until the first scroll after mounting. That one jumps to the row without animation;
  // later changes of the row glide.
  const isOpen = useRef(false);
  useEffect(() => {
    // One row is left above the current one: index 5 gives 40 * 4 = 160, while the row itself
    // begins at 200. Index 0 and the -1 of no choice would give negative offsets and are held at
    // 0.
    list.current?.scrollTo({ y: Math.max(0, rowHeight * (currentIndex - 1)), animated: isOpen.current });
    isOpen.current = true;
  }, [currentIndex]);
  return (
    <ScrollView ref={list} style={styles.list}>
      {children}
    </ScrollView>
  );
}

function HeaderButton({
  title,
  color = ThemeColors.titleColor,
  onPress,
}: {
  title: string;
  color?: string;
  onPress: () => void;
}) {
  return (
    <TouchableOpacity style={styles.button} onPress={onPress} accessibilityRole="button">
      <Text style={[styles.buttonText, { color }]}>{title}</Text>
    </TouchableOpacity>
  );
}

/**
 * Looks the brand up by either of its ids, or by its catalogue name. The first company in the list
 * that fits in any of these ways wins, so a match by name can come before a later one by id.
 */
function findLogo({ companyId, expressId, companyName }: ExpressBrand, companies: readonly ExpressCompany[]) {
  // Compared as strings, so 7 and '7' are the same id. Missing and empty ids are dropped first:
  // String(undefined) would otherwise match a company that has no id either. An id of 0 stays.
  const ids = [companyId, expressId].filter(id => id != null && id !== '').map(String);
  const company = companies.find(
    known => ids.includes(String(known.companyId)) || (companyName && known.companyName === companyName),
  );
  // Without a matching company the logo is asked for with undefined.
  return getBrandLogo(company?.acPinyin);
}

/**
 * The sheet grows by `iosBottom`. Both header sides have flex 1, which keeps the title in the
 * middle however wide the switch or a button is.
 */
const styles = StyleSheet.create({
  sheet: { height: 262.5 + iosBottom },
  header: { height: 56.5, flexDirection: 'row', alignItems: 'center' },
  side: { flex: 1 },
  right: { alignItems: 'flex-end' },
  recognition: { gap: 2, alignItems: 'flex-start', paddingLeft: 15 },
  recognitionText: { fontSize: 11, lineHeight: 15, color: ThemeColors.contentColor },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: ThemeColors.titleColor },
  button: { height: 44, justifyContent: 'center', paddingHorizontal: 15 },
  buttonText: { fontSize: 16, lineHeight: 22 },
  list: { flex: 1 },
  row: {
    height: rowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 20,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: ThemeColors.lineColor,
  },
  name: { flexShrink: 1, fontSize: 15, lineHeight: 22, color: ThemeColors.titleColor },
  current: { fontSize: 18, lineHeight: 25, fontWeight: '700' },
  edit: { height: 56, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5 },
  editText: { fontSize: 15, lineHeight: 22, color: ThemeColors.contentColor },
});
