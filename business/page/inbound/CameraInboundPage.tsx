import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ThemeColors } from '@/common/base/theme';
import { Icon } from '@/common/components/media/Icon';
import { Page } from '@/common/components/page/Page';
import { Spacer } from '@/common/components/rows/lines';
import { NavBackButton, NavBar } from '@/common/components/page/NavBar';
import { FrameScanCameraView, ScanCameraView } from '@/native/ScanCameraView';
import { ContactMatchList } from '@/business/components/inboundForm/ContactMatchList';
import { BottomBar } from './BottomBar';
import { CameraHint, PanelControls } from './CameraControls';
import type { InboundEngine, InboundParams } from './engine/InboundEngine';
import type { InboundSwitches } from './engine/switches';
import { InboundDialogs } from './InboundDialogs';
import { courierRowHeight, getPanelHeight } from './panelHeight';
import { ParcelForm } from './ParcelForm';
import { ScanRowList } from './ScanRowList';
import { useInbound } from './useInbound';
import { useInboundState } from './useInboundState';
import { useKeyboardHeight } from '@/app/device/useKeyboardHeight';

const companyRowHeight = 50;

/** An inbound page over a camera: the picture, the parcel's form and, for batches, the rows. */
export function CameraInboundPage({ switches, params }: { switches: InboundSwitches; params: InboundParams }) {
  const { engine, camera } = useInbound(switches, params);
  const { cooperationCourierList } = useInboundState(engine, 'cooperationCourierList');
  const keyBoardHeight = useKeyboardHeight();
  const hasCouriers = cooperationCourierList.length > 0;
  const panelHeight = getPanelHeight({ isSingle: engine.isSingle, hasCouriers, keyBoardHeight });
  const Camera = switches.camera === 'frame' ? FrameScanCameraView : ScanCameraView;
  return (
    <Page ground="white" bar={<TitleBar engine={engine} />}>
      <View style={styles.picture}>
        <Camera ref={camera?.setOperations} getRef={camera?.setView} />
        <CameraHint engine={engine} camera={camera} />
        <View style={styles.lower}>
          <PanelControls engine={engine} />
          <View style={[styles.panel, { height: panelHeight }]}>
            <ParcelForm engine={engine} />
            {!engine.isSingle && <Rows engine={engine} />}
            <BottomBar engine={engine} />
          </View>
        </View>
        <Matches
          engine={engine}
          bottom={panelHeight - companyRowHeight - (hasCouriers ? courierRowHeight(engine.isSingle) : 0)}
        />
      </View>
      <InboundDialogs engine={engine} />
    </Page>
  );
}

/** A press on the title switches the torch. */
function TitleBar({ engine }: { engine: InboundEngine }) {
  const isOn = useInboundState(engine, 'openFlash').openFlash === '1';
  const switchTorch = () => {
    engine.services.camera.setTorch(!isOn);
    engine.set({ openFlash: isOn ? '2' : '1' });
  };
  return (
    <NavBar
      title={engine.isSingle ? '单件入库' : '批量入库'}
      onPress={switchTorch}
      left={<NavBackButton onBackPressed={engine.life.onBackPressed} />}
      middleRight={<Icon name="torch" size={20} color={isOn ? ThemeColors.getThemeColor() : '#333333'} />}
      right={
        <TouchableOpacity
          style={styles.settings}
          onPress={() => engine.services.pushTo('InputGoodsSettingPage')}
          accessibilityRole="button"
          accessibilityLabel="入库设置"
        >
          <Icon name="settings" size={24} color={ThemeColors.titleColor} />
        </TouchableOpacity>
      }
    />
  );
}

function Rows({ engine }: { engine: InboundEngine }) {
  const { scanResultList } = useInboundState(engine, 'scanResultList');
  const { batch, switches } = engine;
  return (
    <>
      <Spacer />
      <View style={styles.rows}>
        {scanResultList.length ? (
          <ScanRowList
            rows={scanResultList}
            deleteItemPress={batch.deleteItemPress}
            editPress={switches.canEditRows ? batch.edit : undefined}
          />
        ) : (
          <Text style={styles.empty}>暂无相关数据~</Text>
        )}
      </View>
    </>
  );
}

function Matches({ engine, bottom }: { engine: InboundEngine; bottom: number }) {
  const { showCommonContactList, customerList } = useInboundState(engine, 'showCommonContactList', 'customerList');
  return (
    <ContactMatchList
      style={[styles.contacts, { bottom }]}
      visible={showCommonContactList}
      listData={customerList}
      onPress={engine.form.commonContactOnPress}
      onCancel={engine.contacts.commonContactOnCancel}
    />
  );
}

const styles = StyleSheet.create({
  settings: { width: 54, height: 44, paddingRight: 15, alignItems: 'flex-end', justifyContent: 'center' },
  picture: { flex: 1, overflow: 'hidden' },
  lower: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  panel: {
    borderTopLeftRadius: 10,
    borderTopRightRadius: 10,
    overflow: 'hidden',
    backgroundColor: 'white',
  },
  rows: { flex: 1, backgroundColor: ThemeColors.defaultBackgroundColor },
  empty: { marginTop: 60, fontSize: 15, lineHeight: 22, textAlign: 'center', color: ThemeColors.fontGray },
  contacts: { position: 'absolute', left: 10 },
});
