/*
 * Shows dialogs, sheets and toasts as rows to tap. For an overlay that is rendered, `Opener` owns
 * the visible flag and hands it, with a `close` function, to a render function, which passes them
 * on to the component it draws. The system alert and the toasts need no such state, since a plain
 * call brings them up. The exported group lists the two views with their titles.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { AppAlert, Toast } from '@/common/base/toast';
import { ThemeColors } from '@/common/base/theme';
import { BaseTextInput } from '@/common/components/inputs/BaseTextInput';
import { CenterModal } from '@/common/components/dialogs/CenterModal';
import { AlertDialog, CommonDialog } from '@/common/components/dialogs/CommonDialog';
import { ListCell } from '@/common/components/rows/ListCell';
import { PlainModal } from '@/common/components/dialogs/PlainModal';
import { ShareModal } from '@/common/components/dialogs/ShareModal';
import type { SampleGroup } from './sample';

/**
 * `visible` is the value from the current render. `close` only sets state, so the overlay learns
 * of it in the next render.
 */
interface Overlay {
  visible: boolean;
  close: () => void;
}

/** A row that opens one overlay. */
function Opener({ title, children }: { title: string; children: (overlay: Overlay) => ReactNode }) {
  // Each row has its own flag, so opening one overlay leaves the others as they were. The render
  // function runs on every render, also while the flag is false, so the overlay component itself
  // must hide when `visible` is false.
  const [visible, setVisible] = useState(false);
  return (
    <>
      <ListCell title={title} onPress={() => setVisible(true)} />
      {children({ visible, close: () => setVisible(false) })}
    </>
  );
}

/**
 * Long enough to wrap, so the alert is seen with several lines of content.
 */
const longMessage =
  '该包裹已入库超过3天，收件人手机号停机或空号且未关注公众号。退回后将通知快递员取件，并从库存中移除，确定要退回吗？';

/**
 * Prop names differ between the overlays: `CommonDialog` takes `buttons`, `AlertDialog` takes
 * `button`, and `ShareModal` takes `showShareModal`. The alert's buttons pass `close` themselves,
 * while the first dialog passes it only as `onCancel`. `PlainModal` is given no cancel handler, so
 * pressing its panel is what closes it here.
 */
const Dialogs = () => (
  <View>
    <Opener title="对话框">
      {({ visible, close }) => (
        <CommonDialog
          visible={visible}
          onCancel={close}
          title="确定要退回吗？"
          buttons={[{ text: '取消' }, { text: '确定', onPress: () => Toast.show('请填写退回原因~') }]}
        >
          <View style={styles.content}>
            <BaseTextInput style={styles.field} placeholder="退回原因" defaultValue="外包装破损，收件人拒收" />
          </View>
        </CommonDialog>
      )}
    </Opener>
    <Opener title="默认对话框">{({ visible, close }) => <CommonDialog visible={visible} onCancel={close} />}</Opener>
    <Opener title="提示框">
      {({ visible, close }) => (
        <AlertDialog
          visible={visible}
          onCancel={close}
          title="温馨提示"
          content={longMessage}
          button={[{ text: '知道了', onPress: close }]}
        />
      )}
    </Opener>
    <Opener title="三个按钮，长标题">
      {({ visible, close }) => (
        <AlertDialog
          visible={visible}
          onCancel={close}
          title="城西花园小区南门丰潭路二店存在重复的包裹编号"
          content="是否覆盖？"
          button={[
            { text: '取消', onPress: close },
            { text: '跳过', onPress: close },
            { text: '覆盖', onPress: close },
          ]}
        />
      )}
    </Opener>
    <Opener title="居中白框">
      {({ visible, close }) => (
        <CenterModal visible={visible} onCancel={close} style={styles.centerBox}>
          <Text>点任意处关闭</Text>
        </CenterModal>
      )}
    </Opener>
    <Opener title="分享">
      {({ visible, close }) => (
        <ShareModal showShareModal={visible} onCancel={close} onPress={target => Toast.show(`分享 ${target}`)} />
      )}
    </Opener>
    <Opener title="无遮罩浮层">
      {({ visible, close }) => (
        <PlainModal visible={visible} style={styles.plain}>
          <TouchableOpacity style={styles.plainPanel} onPress={close}>
            <Text>点这里关闭</Text>
          </TouchableOpacity>
        </PlainModal>
      )}
    </Opener>
    <ListCell
      title="系统提示框"
      onPress={() =>
        AppAlert.alert('提示', '确定删除该货架吗？', [
          { text: '取消' },
          { text: '删除', onPress: () => Toast.show('已删除') },
        ])
      }
    />
  </View>
);

/**
 * The position is chosen by the method called, not by an argument.
 */
const Toasts = () => (
  <View>
    <ListCell title="顶部" onPress={() => Toast.showLongTop('设置成功~')} />
    <ListCell title="居中" onPress={() => Toast.showLongCenter('无法连接网络，请检查WiFi或移动网络是否可用。')} />
    <ListCell title="底部" onPress={() => Toast.showLongBottom('只能查询近3个月的数据~')} />
  </View>
);

/**
 * The entries hold components, not elements, so their hooks start only when something mounts
 * `View`.
 */
export const dialogs: SampleGroup = {
  title: '弹窗与提示',
  samples: [
    { title: '弹窗', View: Dialogs },
    { title: '提示', View: Toasts },
  ],
};

/**
 * This constant may stand below the components because they read it while rendering, after the
 * module has loaded. Reading it in top-level code above this line would throw.
 */
const styles = StyleSheet.create({
  content: { padding: 20 },
  field: {
    height: 44,
    fontSize: 15,
    borderRadius: 4,
    paddingHorizontal: 12,
    backgroundColor: ThemeColors.inputBgColor,
  },
  centerBox: { padding: 30, borderRadius: 10 },
  plain: { justifyContent: 'flex-end' },
  plainPanel: { margin: 20, padding: 20, borderRadius: 10, alignItems: 'center', backgroundColor: '#FFF4DC' },
});
