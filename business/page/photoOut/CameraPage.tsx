/*
 * Frames the camera pages: a live code camera with a torch, a banner for the waybill in hand and a
 * dialog for typing one. Scanned codes reach the engine through a page event. Photos run through
 * the shutter, which is given a function that shoots and hears the result from the camera's
 * onPhoto. The frame keeps only the torch state itself; photoOf decides whether the bottom offers
 * a way to photograph or the button that opens the dialog.
 */
import { useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { scanField } from '@/app/device/scanField';
import { useGate } from '@/app/hooks/useGate';
import { useNavigation } from '@/app/navigation/hooks';
import type { PlainRouteName } from '@/app/navigation/targets';
import { usePageEvent } from '@/app/navigation/usePageEvent';
import { useAppSelector } from '@/app/store/hooks';
import { RemarkDialog } from '@/business/components/parcel/RemarkDialog';
import { iosBottom } from '@/common/base/screen';
import { StateColors, ThemeColors } from '@/common/base/theme';
import { CodeCamera, type CodeCameraHandle } from '@/common/components/media/CodeCamera';
import { Icon } from '@/common/components/media/Icon';
import { IconButton } from '@/common/components/inputs/IconButton';
import { Page } from '@/common/components/page/Page';
import type { Shutter } from './Shutter';

/** What the frame needs of a page's engine. */
interface CameraWork {
  /**
   * Gets each scan event unfiltered, so the engine has to cope with repeats and with codes that
   * come during a hand-out.
   */
  scan(code: unknown): void;
  type(mailNo: string): void;
  showEntry(isShown: boolean): void;
  submitTyped(): void;
  pressShutter(): void;
  /**
   * Called by the banner's close button, which exists only while photoOf is set.
   */
  giveUp(): void;
}

interface CameraPageProps {
  title: string;
  settingsPage: PlainRouteName;
  engine: CameraWork;
  shutter: Shutter;
  /**
   * Both belong to the engine. The dialog's text goes out through type and comes back as mailNo,
   * so an engine that ignored type would freeze the field.
   */
  state: { mailNo: string; inputMailNoModal: boolean };
  /** The waybill that waits for its photo; without one the page scans. */
  photoOf?: string;
  /** The waybill that was scanned, while its parcel is handed out. */
  handled?: string;
  /** Under the bar. */
  notice?: string;
  /** In place of the shutter; gets its press. */
  renderPhotos?: (pressShutter: () => void) => ReactNode;
  /**
   * Drawn last inside the camera's view, so it lies above the banner and the bottom controls and
   * is clipped to that view.
   */
  children?: ReactNode;
}

const shutterInterval = 2000;

/** The frame of the pages that scan a waybill and then photograph its parcel. */
export function CameraPage({
  title,
  settingsPage,
  engine,
  shutter,
  state,
  photoOf,
  handled,
  notice,
  renderPhotos,
  children,
}: CameraPageProps) {
  // The defaults keep the texts for the photo strings: without a name the second one is just
  // '操作人：'.
  const { userName = '', stationName = '' } = useAppSelector(({ user }) => user.userInfo);
  const camera = useRef<CodeCameraHandle>(null);
  const [isTorchOn, setTorchOn] = useState(false);
  // One gated function serves the built-in button and renderPhotos alike, so a page with its own
  // controls doesn't get round the interval.
  const pressShutter = useGate(() => engine.pressShutter(), shutterInterval);
  const { pushTo } = useNavigation();
  // Shared by the title and the torch button. The updater form flips the current value even if two
  // presses come before a render.
  const flipTorch = () => setTorchOn(isOn => !isOn);

  useEffect(() => {
    // The connected function closes over the name and the station, so it is connected again when
    // either changes; otherwise photos would carry the earlier operator. The camera is looked up
    // at the time of the shot, and without one the result is undefined.
    shutter.connect(() => camera.current?.shoot(['出库', `操作人：${userName}`, stationName]));
  }, [shutter, userName, stationName]);
  usePageEvent('scanZbarResult', text => engine.scan(scanField(text, 'code')));

  // The overlays use box-none so that presses beside their controls reach the camera view. In the
  // banner photoOf wins over handled, and only it can be closed. If renderPhotos is absent or
  // returns null, the plain shutter button appears.
  return (
    <Page
      title={title}
      onPress={flipTorch}
      middleRight={
        <IconButton
          name="torch"
          label="闪光灯"
          isBesideTitle
          color={isTorchOn ? ThemeColors.getThemeColor() : undefined}
          onPress={flipTorch}
        />
      }
      right={<IconButton name="settings" label="设置" onPress={() => void pushTo({ page: settingsPage })} />}
    >
      <View style={styles.view}>
        <CodeCamera ref={camera} isTorchOn={isTorchOn} onPhoto={shutter.hear} />
        <View style={styles.top} pointerEvents="box-none">
          {!!notice && <Text style={styles.notice}>{notice}</Text>}
          {photoOf ? <Banner mailNo={photoOf} onClose={engine.giveUp} /> : !!handled && <Banner mailNo={handled} />}
        </View>
        <View style={styles.bottom} pointerEvents="box-none">
          {photoOf ? (
            (renderPhotos?.(pressShutter) ?? <ShutterButton onPress={pressShutter} />)
          ) : (
            <TouchableOpacity
              style={styles.manual}
              activeOpacity={0.8}
              onPress={() => engine.showEntry(true)}
              accessibilityRole="button"
            >
              <Icon name="edit" size={20} />
              <Text style={styles.manualTitle}>手动输入</Text>
            </TouchableOpacity>
          )}
        </View>
        {children}
      </View>
      <RemarkDialog
        visible={state.inputMailNoModal}
        title="请输入运单号"
        placeholder="请输入运单号"
        confirmText="确认"
        autoFocus
        autoCapitalize="characters"
        comment={state.mailNo}
        onChange={engine.type}
        onCancel={() => engine.showEntry(false)}
        onConfirm={engine.submitTyped}
      />
    </Page>
  );
}

/**
 * Without onClose it only informs. The closeless style then supplies the 48 points of height that
 * the close button gives otherwise, so the banner doesn't shrink.
 */
const Banner = ({ mailNo, onClose }: { mailNo: string; onClose?: () => void }) => (
  <View style={[styles.banner, !onClose && styles.closeless]}>
    <Text style={styles.mailNo}>{mailNo}</Text>
    {onClose && <IconButton name="close" size={22} color="white" style={styles.close} onPress={onClose} label="关闭" />}
  </View>
);

const ShutterButton = ({ onPress }: { onPress: () => void }) => (
  <IconButton
    name="photograph"
    size={36}
    accentColor={ThemeColors.getThemeColor()}
    style={styles.shutter}
    onPress={onPress}
    label="拍照"
  />
);

/**
 * In manual, iosBottom is added to the height and to the bottom padding alike: with 34 the bar is
 * 86 high, its content stays centred in the upper 52 and the black reaches the screen's edge.
 */
const styles = StyleSheet.create({
  view: { flex: 1, overflow: 'hidden' },
  top: { position: 'absolute', top: 0, left: 0, right: 0 },
  bottom: { position: 'absolute', bottom: 0, left: 0, right: 0 },
  notice: {
    paddingVertical: 6,
    fontSize: 13,
    lineHeight: 18,
    textAlign: 'center',
    color: StateColors.failure.text,
    backgroundColor: StateColors.failure.tint,
  },
  banner: {
    maxWidth: '92%',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 20,
    paddingLeft: 20,
    borderRadius: 24,
    backgroundColor: 'rgba(0,0,0,0.5)',
  },
  closeless: { minHeight: 48, paddingRight: 20 },
  mailNo: {
    flexShrink: 1,
    fontSize: 22,
    lineHeight: 30,
    fontWeight: '700',
    color: 'white',
    fontVariant: ['tabular-nums'],
  },
  close: { width: 48, height: 48 },
  manual: {
    height: 52 + iosBottom,
    paddingBottom: iosBottom,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 5,
    backgroundColor: 'black',
  },
  manualTitle: { fontSize: 16, lineHeight: 22, fontWeight: '700', color: 'white' },
  shutter: {
    width: 76,
    height: 76,
    marginBottom: 30 + iosBottom,
    alignSelf: 'center',
    borderRadius: 38,
    backgroundColor: 'white',
    boxShadow: '0 0 0 5px rgba(255, 255, 255, 0.4)',
  },
});
