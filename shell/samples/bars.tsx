/*
 * Shows navigation bars, a search bar and buttons with fixed props, so their variants can be
 * compared on one page. The handlers change nothing: each shows a toast that names what was
 * pressed. The exported group pairs every view with the caption that the group page prints above
 * it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Toast } from '@/common/base/toast';
import { Icon } from '@/common/components/media/Icon';
import { NavBackButton, NavBar, NavRightButton } from '@/common/components/page/NavBar';
import { RenderSearchInputView } from '@/common/components/inputs/RenderSearchInputView';
import { TextButton, ThemeButton } from '@/common/components/inputs/ThemeButton';
import type { SampleGroup } from './sample';

/**
 * Long on purpose, to show what a title does when it has to share the bar with buttons on both
 * sides.
 */
const longTitle = '城西花园小区南门丰潭路二店全部待出库包裹批量处理';
/**
 * Returns a handler, so calling it during rendering shows nothing yet; the toast comes with the
 * press.
 */
const say = (text: string) => () => Toast.show(text);

const Bars = () => (
  <View style={styles.stack}>
    <NavBar title="入库设置" left={<NavBackButton onBackPressed={say('返回')} />} />
    <NavBar
      title="单件入库"
      left={<NavBackButton onBackPressed={say('返回')} />}
      middleRight={<Icon name="torch" size={20} color={ThemeColors.getThemeColor()} />}
      right={<NavRightButton contentEl={<Icon name="settings" size={24} color="#333333" />} onPress={say('设置')} />}
    />
    <NavBar
      title="客户管理"
      left={<NavBackButton showText style={styles.dark} onBackPressed={say('返回')} />}
      right={<NavRightButton title="保存" onPress={say('保存')} />}
    />
    <NavBar
      title={longTitle}
      left={<NavBackButton onBackPressed={say('返回')} />}
      right={<NavRightButton title="确定" onPress={say('确定')} />}
    />
  </View>
);

/**
 * All samples of a group mount together, so focus at mount would bring up the keyboard over the
 * others.
 */
const Search = () => (
  <RenderSearchInputView
    placeholder="手机号/运单号/姓名"
    autoFocus={false}
    backOnPress={say('返回')}
    searchOnPress={say('搜索')}
  />
);

/**
 * The disabled button has a handler too. Its text says that it should not appear, so seeing that
 * toast means enabled={false} was ignored.
 */
const Buttons = () => (
  <View style={styles.buttons}>
    <ThemeButton title="登录" titleStyle={styles.white} onPress={say('登录')} />
    <ThemeButton title="重新发送通知" style={styles.whiteGround} onPress={say('重新发送通知')} />
    <ThemeButton
      title="打印标签"
      titleStyle={styles.white}
      source={<Icon name="printer" size={20} />}
      right={<Text style={styles.white}>（3张）</Text>}
      onPress={say('打印')}
    />
    <ThemeButton title="未选择包裹" enabled={false} onPress={say('不应出现')} />
    <TextButton title="批量出库" onPress={say('批量出库')} />
  </View>
);

/**
 * The captions also serve as React keys on the group page, so they must differ within the group.
 */
export const bars: SampleGroup = {
  title: '导航栏与按钮',
  samples: [
    { title: '导航栏', View: Bars },
    { title: '搜索栏', View: Search },
    { title: '按钮：主要、次要、带图标、不可用、蓝色', View: Buttons },
  ],
};

const styles = StyleSheet.create({
  stack: { gap: 10 },
  dark: { color: '#333333' },
  white: { color: 'white' },
  buttons: { gap: 10, padding: 10, backgroundColor: 'white' },
  whiteGround: { backgroundColor: 'white' },
});
