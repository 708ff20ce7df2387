/*
 * Shows list cells, tips, section titles, separators and pictures with content picked to strain
 * the layout: a long address, a zero, an error text and an image that cannot load. Nearly all of
 * it is static, and taps lead to one shared toast. Only the switches hold state, in a component of
 * their own, so flipping one renders just those cells again.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { FallbackImage, ResizeImage } from '@/common/components/media/images';
import { ListCell, TipLine } from '@/common/components/rows/ListCell';
import { Divider, HorizontalLine, Spacer, VerticalLine } from '@/common/components/rows/lines';
import { PhoneText } from '@/common/components/rows/PhoneText';
import { SectionTitle } from '@/common/components/rows/SectionTitle';
import { ThemeSwitch } from '@/common/components/inputs/ThemeSwitch';
import type { SampleGroup } from './sample';

/**
 * Shared by the pressable cells, whose handlers have nothing of their own to do.
 */
const press = () => Toast.show('点击');

/**
 * The zero is passed as a number on purpose of showing it: a cell that tested its content for
 * truth would leave it blank. The long shop address tests wrapping or cutting beside a title. The
 * phone number with the error tip is one digit short, in keeping with its message.
 */
const Cells = () => (
  <View>
    <ListCell
      title="扫描模式"
      content="普通扫描（无相机）"
      titleStyle={styles.label}
      contentStyle={styles.value}
      onPress={press}
    />
    <ListCell
      title="编号模式"
      content="货架+按序编号"
      titleStyle={styles.label}
      contentStyle={styles.value}
      onPress={press}
    />
    <ListCell
      title="收件人"
      titleStyle={styles.label}
      rightEl={<PhoneText phone="13857128642" style={styles.label} />}
    />
    <ListCell title="待处理" content={0} titleStyle={styles.label} contentStyle={styles.value} hiddenRightEl />
    <ListCell
      title="店铺"
      content="浙江省杭州市西湖区城西花园小区南门丰潭路二店"
      titleStyle={styles.label}
      contentStyle={styles.value}
      onPress={press}
    />
    <ListCell
      title="手机号"
      content="1385712864"
      titleStyle={styles.label}
      showTipText
      tipText="手机号格式不对~"
      hasError
      hiddenRightEl
    />
    <ListCell
      title="提示"
      titleStyle={styles.label}
      showTipText
      tipText="每天18:30自动发送"
      hiddenLine
      onPress={press}
    />
    <Spacer />
    <SwitchCell />
  </View>
);

/**
 * One flag drives two switches in opposite senses. At the start `isOn` is true, so the first is on
 * and the second off. Turning the second on sends true, which stores false and turns the first
 * off.
 */
function SwitchCell() {
  // The switches show this value and do not keep their own, so a change that is not stored here
  // would not last.
  const [isOn, setOn] = useState(true);
  return (
    <>
      <ListCell
        title="入库拍照"
        titleStyle={styles.label}
        rightEl={<ThemeSwitch value={isOn} onValueChange={setOn} />}
      />
      <ListCell
        title="代发短信"
        titleStyle={styles.label}
        rightEl={<ThemeSwitch value={!isOn} onValueChange={value => setOn(!value)} />}
      />
      <ListCell title="不可用" titleStyle={styles.label} hiddenLine rightEl={<ThemeSwitch value disabled />} />
    </>
  );
}

/**
 * The first tip passes no `type` and so shows the default look beside the three named ones.
 */
const Tips = () => (
  <View style={styles.beside}>
    <TipLine tipMsg="普通" />
    <TipLine tipMsg="错误" type="error" />
    <TipLine tipMsg="提醒" type="warning" />
    <TipLine tipMsg="成功" type="success" />
  </View>
);

/**
 * The right side can be given as a string through `rightText` or as an element through
 * `rightComponent`; one title shows each way.
 */
const Sections = () => (
  <View>
    <SectionTitle title="收件人信息" rightText="已实名" />
    <SectionTitle title="包裹" needBottomLine={false} rightComponent={<Text style={styles.value}>共3件</Text>} />
  </View>
);

/**
 * The vertical line is given a height of 20 because it stands in a row whose items are centred and
 * not stretched.
 */
const Lines = () => (
  <View style={styles.lines}>
    <HorizontalLine />
    <Divider height={1} />
    <View style={styles.beside}>
      <Text>取消</Text>
      <VerticalLine height={20} />
      <Text>确定</Text>
    </View>
  </View>
);

/**
 * The second source is a data URI whose content is not a PNG, so loading fails without any network
 * and the default picture takes over. The `require` paths must stay literal strings, since the
 * bundler resolves them at build time.
 */
const Pictures = () => (
  <View style={styles.beside}>
    <ResizeImage style={styles.picture} source={require('@/business/resource/pictures/logo.png')} />
    <FallbackImage
      style={styles.picture}
      source={{ uri: 'data:image/png;base64,none' }}
      defaultSource={require('@/business/resource/pictures/avatar.png')}
    />
  </View>
);

/**
 * `rows` is the name other modules import, so renaming it means changing the group list too.
 */
export const rows: SampleGroup = {
  title: '行与分隔',
  samples: [
    { title: '行', View: Cells },
    { title: '行下的提示', View: Tips },
    { title: '组标题', View: Sections },
    { title: '线', View: Lines },
    { title: '图片：正常、加载失败后的替代', View: Pictures },
  ],
};

/**
 * `label` and `value` are passed into the cells as overrides, so a change here shows in nearly all
 * of them.
 */
const styles = StyleSheet.create({
  label: { fontSize: 15, color: '#333333' },
  value: { fontSize: 14, color: ThemeColors.contentColor, textAlign: 'right' },
  lines: { gap: 10, padding: 10, backgroundColor: 'white' },
  beside: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 10, backgroundColor: 'white' },
  picture: { width: 60, height: 60 },
});
