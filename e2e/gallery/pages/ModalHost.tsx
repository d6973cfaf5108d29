/*
 * Keeps a list of open modals and draws them over its children. On mount it registers a navigator,
 * so code that calls the navigation operations opens screens here without knowing this component.
 * A show or push appends a request with a componentId; the Close button, the system's close
 * request or a dismiss from the navigator takes one out again. React runs the effects of children
 * first, so a child must not open a screen in its own mount effect.
 */
import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { Modal, StyleSheet, Text, View } from 'react-native';
import type { ToastHandle } from '~/components/alerts';
import { PvToast, PvToastProvider } from '~/components/PvToast';
import { PvTouchable } from '~/components/PvTouchable';
import { RecurringContainer } from '~/components/RecurringContainer';
import { type ModalRequest, type Navigator, provideNavigator } from '~/navigation/operations';
import type { ScreenComponent } from '~/navigation/types';
import AddPeopleScreen from '~/screens/Modals/AddPeopleScreen';
import PvImageGallery from '~/screens/Modals/PvImageGallery';
import PvInputBlockModal from '~/screens/Modals/PvInputBlockModal';
import PvPhoneContacts from '~/screens/Modals/PvPhoneContacts';
import PvReportContent from '~/screens/Modals/PvReportContent';
import PvSelectModal from '~/screens/Modals/PvSelectModal';
import SelectUser from '~/screens/Modals/SelectUser';
import UserContactModal from '~/screens/Modals/UserContact';
import SatisfactionScreen from '~/screens/Screens/SatisfactionScreen';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';

/**
 * Maps the screen names used in requests to components. A name that isn't listed still opens a
 * modal, but with only the bar and its Close button.
 */
const screens: Record<string, ScreenComponent> = {
  'modal.select': PvSelectModal,
  'modal.phoneSelect': PvSelectModal,
  'modal.condoList': CondoPicker,
  'modal.imageGallery': PvImageGallery,
  'modal.reportContent': PvReportContent,
  'modal.phoneContacts': PvPhoneContacts,
  'modal.inputBlock': PvInputBlockModal,
  'modal.addPeople': AddPeopleScreen,
  'modal.selectUser': SelectUser,
  'modal.contactUser': UserContactModal,
  'modal.satisfaction': SatisfactionScreen,
  'visitorManagement.formRecurrence': RecurringContainer,
};

interface OpenModalProps extends ModalRequest {
  componentId: string;
  onClose: () => void;
}

const OpenModal = ({ screen, componentId, passProps, onClose }: OpenModalProps) => {
  const [buttons, setButtons] = useState<ReactElement[]>([]);
  const toast = useRef<ToastHandle>(null);
  const Screen = screens[screen];
  // Spread after passProps, so a request can't replace these four callbacks or the id. Only
  // setButtons has an effect: it puts the screen's buttons in the bar beside Close.
  const chrome = {
    componentId,
    setButtons,
    setNavTitle: () => {},
    setNavSubtitle: () => {},
    setCloseFn: () => {},
  };
  return (
    <Modal animationType="slide" onRequestClose={onClose}>
      <View style={styles.bar}>
        <PvTouchable onPress={onClose} style={styles.close}>
          <Text>Close</Text>
        </PvTouchable>
        {buttons}
      </View>
      <PvToastProvider toastRef={toast}>
        {Screen && <Screen {...passProps} {...chrome} />}
        <PvToast ref={toast} />
      </PvToastProvider>
    </Modal>
  );
};

/** Opens the shared screens over the gallery, as the navigator does in the application. */
export const ModalHost = ({ children }: { children: ReactNode }) => {
  const [open, setOpen] = useState<(ModalRequest & { componentId: string })[]>([]);
  // Takes out at most one modal: the last with the given id, or the topmost when no id is given.
  // With modals 1, 2 and 3 open, close() leaves 1 and 2, and close('modal 1') leaves 2 and 3. For
  // an unknown id findLast yields undefined, which equals no modal, so all stay. The updater form
  // lets the effect below keep using the close of the first render.
  const close = (componentId?: string) =>
    setOpen((modals) =>
      modals.filter((modal) => modal !== modals.findLast((one) => !componentId || one.componentId === componentId)),
    );
  useEffect(() => {
    // Counts requests, not open modals: after the first has been opened and closed, the next is
    // still 'modal 2'.
    let count = 0;
    const show = async (request: ModalRequest) => {
      count += 1;
      setOpen((modals) => [...modals, { ...request, componentId: `modal ${count}` }]);
      return true;
    };
    const hide = async (componentId?: string) => {
      close(componentId);
      return true;
    };
    // Only these four operations exist here; the cast hides the rest from the compiler, and
    // calling one of them would fail. Pushed screens open as modals too, because this host has no
    // stack of its own for them.
    provideNavigator({
      showModal: show,
      pushScreen: show,
      dismissModal: hide,
      // Wrapped so that an argument is dropped and the topmost modal is the one to close.
      popScreen: () => hide(),
    } as Partial<Navigator> as Navigator);
  }, []);

  return (
    <>
      {children}
      {open.map((modal) => (
        <OpenModal key={modal.componentId} {...modal} onClose={() => close(modal.componentId)} />
      ))}
    </>
  );
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: 16 },
  close: { minWidth: 44, minHeight: 44, justifyContent: 'center' },
});
