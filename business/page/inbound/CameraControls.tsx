/*
 * Draws the controls that float over the camera picture: a hint or a scan model choice at the top,
 * and a row of pills or a button just above the form. Which ones appear depends on the platform,
 * the engine's switches and whether parcels are taken singly. Presses go to the engine, and a
 * chosen scan model also goes to the camera and to storage.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useAppSelector } from '@/app/store/hooks';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import type { ScanModel } from '@/native/moduleTypes';
import { isAndroid, isIos } from '@/native/platform';
import { notice as noticeModes } from '@/business/domain/codes';
import type { LabelCamera } from './camera';
import type { InboundEngine } from './engine/InboundEngine';
import { PhotoSwitch } from './pageParts';
import { useInboundState } from './useInboundState';

/**
 * The titles' order here is their order on the screen; model is the value that the camera, the
 * state and the storage receive.
 */
const models: { model: ScanModel; title: string }[] = [
  { model: 'single', title: '分开扫' },
  { model: 'all', title: '同时扫' },
];

/** What lies over the camera picture, below the page's bar. */
export function CameraHint({ engine, camera }: { engine: InboundEngine; camera?: LabelCamera }) {
  const { scanModel } = useInboundState(engine, 'scanModel');
  // The camera may be absent; the choice is still kept in the state, which moves the highlight,
  // and in storage. A failed write is swallowed, so the choice then holds for this visit only.
  const choose = (model: ScanModel) => {
    camera?.setModel(model);
    engine.set({ scanModel: model });
    void engine.services.storage.write('hhscanmodel', model).catch(() => {}); // chosen again next time
  };
  // Android gets the hint in both camera kinds. iOS gets the model choice with the frame camera
  // and nothing with the full picture.
  return (
    <>
      {isAndroid() && (
        <View style={styles.hintLine}>
          <Text style={styles.hint}>请将整张面单置于镜头下</Text>
        </View>
      )}
      {isIos() && engine.switches.camera === 'frame' && (
        <View style={styles.models}>
          {models.map(({ model, title }) => (
            <TouchableOpacity
              key={model}
              onPress={() => choose(model)}
              style={[styles.model, model === scanModel && { backgroundColor: ThemeColors.getThemeColor() }]}
            >
              <Text style={[styles.modelText, model === scanModel && styles.chosen]}>{title}</Text>
            </TouchableOpacity>
          ))}
        </View>
      )}
    </>
  );
}

/**
 * Shared by the single and the batch row, which both take everything from the engine.
 */
interface ControlsProps {
  engine: InboundEngine;
}

/** What stands on the form's upper edge. */
export const PanelControls = ({ engine }: ControlsProps) =>
  engine.isSingle ? <SingleControls engine={engine} /> : <BatchControls engine={engine} />;

/**
 * Shows the light code, if there is one, above the row with the notice time and the photo switch.
 * The pill for the time appears just for timed notices and opens their settings. With a time of
 * '18:30' it reads '今日18:30', or '立即通知' while isPassNow is set. Otherwise an empty view takes its
 * place, because space-between would move a lone switch to the left edge.
 */
function SingleControls({ engine }: ControlsProps) {
  const { isPassNow, qjcode } = useInboundState(engine, 'isPassNow', 'qjcode');
  // The notice type can be undefined, hence the optional access below; the pill is then left out.
  const notice = useAppSelector(({ setting }) => setting.noticeSetData.noticeType);
  return (
    <>
      {qjcode !== '' && <Text style={styles.lightCode}>{qjcode}</Text>}
      <View style={styles.controls}>
        {notice?.noticeType === noticeModes.定时通知 ? (
          <TouchableOpacity
            style={styles.pill}
            onPress={() => engine.services.pushTo('NoticeTimeSettingPage')}
            accessibilityRole="button"
          >
            <Icon name="clock" size={18} />
            <Text style={styles.pillText}>{isPassNow ? '立即通知' : `今日${notice.time ?? ''}`}</Text>
          </TouchableOpacity>
        ) : (
          <View />
        )}
        <View style={[styles.pill, styles.switchPill]}>
          <Text style={styles.pillText}>入库拍照</Text>
          <PhotoSwitch engine={engine} />
        </View>
      </View>
    </>
  );
}

/**
 * Offers to start the current parcel's recognition afresh, without touching the form here:
 * startAfresh in the engine does that.
 */
function BatchControls({ engine }: ControlsProps) {
  const { barcode, inputPhone, selectCompany } = useInboundState(engine, 'barcode', 'inputPhone', 'selectCompany');
  // One filled field is enough for the active look. The grey look doesn't disable the button, so
  // startAfresh is also called on an empty form.
  const isFilled = Boolean(barcode || inputPhone || selectCompany.companyId);
  return (
    <View style={[styles.controls, styles.atRight]}>
      <TouchableOpacity
        style={[styles.again, !isFilled && styles.idle]}
        onPress={engine.batch.startAfresh}
        accessibilityRole="button"
      >
        <Text style={[styles.againText, !isFilled && styles.idleText]}>重新识别</Text>
      </TouchableOpacity>
    </View>
  );
}

/**
 * Half-transparent black keeps white text readable over a picture of any brightness.
 */
const overCamera = 'rgba(0, 0, 0, 0.5)';

/**
 * Where overflow is hidden, it makes the rounded corners cut the background: iOS needs this for
 * Text, and the chosen model's colour would otherwise stick out of the models box.
 */
const styles = StyleSheet.create({
  hintLine: { position: 'absolute', top: 10, left: 0, right: 0, alignItems: 'center' },
  hint: {
    paddingHorizontal: 15,
    borderRadius: 18,
    overflow: 'hidden',
    backgroundColor: overCamera,
    color: 'white',
    fontSize: 14,
    lineHeight: 26,
  },
  models: {
    position: 'absolute',
    top: 10,
    right: 10,
    flexDirection: 'row',
    borderRadius: 4,
    overflow: 'hidden',
    backgroundColor: 'rgba(255, 255, 255, 0.7)',
  },
  model: { height: 36, paddingHorizontal: 12, justifyContent: 'center' },
  modelText: { fontSize: 14, lineHeight: 20, color: '#000' },
  chosen: { color: 'white' },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 15,
    marginBottom: 12,
  },
  atRight: { justifyContent: 'flex-end' },
  pill: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: overCamera,
  },
  switchPill: { paddingRight: 5 },
  pillText: { color: 'white', fontSize: 14, lineHeight: 20, fontVariant: ['tabular-nums'] },
  lightCode: {
    alignSelf: 'flex-end',
    marginRight: 15,
    marginBottom: 10,
    paddingHorizontal: 14,
    borderRadius: 14,
    overflow: 'hidden',
    backgroundColor: overCamera,
    color: 'white',
    fontSize: 14,
    lineHeight: 28,
  },
  again: { height: 36, paddingHorizontal: 16, borderRadius: 18, justifyContent: 'center', backgroundColor: 'white' },
  againText: { fontSize: 14, lineHeight: 20, color: '#000' },
  idle: { backgroundColor: '#C9C9C9' },
  idleText: { color: '#A1A1A1' },
});
