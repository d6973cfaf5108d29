import { type ReactElement, type ReactNode, useEffect, useState } from 'react';
import { Modal, StyleSheet, Text, View } from 'react-native';
import { PvPhoneCountryModal } from '~/components/PvPhoneInput/PvPhoneCountryModal';
import { PvTouchable } from '~/components/PvTouchable';
import { type ModalRequest, type Navigator, provideNavigator } from '~/navigation/operations';
import type { ScreenComponent } from '~/navigation/types';
import PvImageGallery from '~/screens/Modals/PvImageGallery';
import PvPhoneContacts from '~/screens/Modals/PvPhoneContacts';
import PvReportContent from '~/screens/Modals/PvReportContent';
import PvSelectModal from '~/screens/Modals/PvSelectModal';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';

const screens: Record<string, ScreenComponent> = {
  'modal.select': PvSelectModal,
  'modal.phoneSelect': PvPhoneCountryModal,
  'modal.condoList': CondoPicker,
  'modal.imageGallery': PvImageGallery,
  'modal.reportContent': PvReportContent,
  'modal.phoneContacts': PvPhoneContacts,
};

/** Opens the shared modal screens over the gallery, as the navigator does in the application. */
export const ModalHost = ({ children }: { children: ReactNode }) => {
  const [request, setRequest] = useState<ModalRequest>();
  const [buttons, setButtons] = useState<ReactElement[]>([]);
  const Screen = request && screens[request.screen];
  useEffect(() => {
    const open = async (next?: ModalRequest) => {
      setRequest(next);
      setButtons([]);
      return true;
    };
    provideNavigator({ showModal: open, dismissModal: () => open() } as Partial<Navigator> as Navigator);
  }, []);

  return (
    <>
      {children}
      <Modal visible={Boolean(Screen)} animationType="slide" onRequestClose={() => setRequest(undefined)}>
        <View style={styles.bar}>
          <PvTouchable onPress={() => setRequest(undefined)} style={styles.close}>
            <Text>Close</Text>
          </PvTouchable>
          {buttons}
        </View>
        {Screen && <Screen {...request.passProps} setButtons={setButtons} setNavTitle={() => {}} />}
      </Modal>
    </>
  );
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16 },
  close: { minWidth: 44, minHeight: 44, justifyContent: 'center' },
});
