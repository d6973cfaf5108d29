/*
 * Mounts a toast, two kinds of alert, a prompt and an action sheet once, and opens each of them
 * from a button. The screen alert and the toast are opened by plain functions, and their refs go
 * to the providers around the page. The card, the prompt and the sheet are driven through their
 * own refs instead. The native notices go through Alerts, for which nothing is mounted here.
 */
import { useRef } from 'react';
import { View } from 'react-native';
import { type AlertCardHandle, AlertHandle } from '~/components/AlertHandle';
import {
  Alerts,
  type AlertHandle as ScreenAlert,
  showScreenAlert,
  showToast,
  type ToastHandle,
  type ToastMessage,
} from '~/components/alerts';
import { DovraActionSheet } from '~/components/DovraActionSheet';
import { PvAlert, PvAlertProvider } from '~/components/PvAlert';
import { PvAlertInput, type PvAlertInputHandle } from '~/components/PvAlertInput';
import { PvButton } from '~/components/PvButton';
import { PvToast, PvToastProvider } from '~/components/PvToast';

const noop = () => {};
/**
 * The type doubles as the React key and as part of the button's title, so each type may stand here
 * once. The error text is longer than the others, to show a toast with more than a few words.
 */
const toasts: ToastMessage[] = [
  { type: 'success', text: 'Your booking is confirmed' },
  { type: 'error', text: 'The room was taken meanwhile. Choose another room or another hour, then try again.' },
  { type: 'warning', text: 'You have one invitation left' },
];

export const Dialogs = () => {
  // The same ref goes to the provider and to PvAlert, which fills it when it mounts. With two
  // separate refs the provider's would stay null. The toast's ref below follows the same rule.
  const alert = useRef<ScreenAlert>(null);
  const toast = useRef<ToastHandle>(null);
  const card = useRef<AlertCardHandle>(null);
  const prompt = useRef<PvAlertInputHandle>(null);
  // Typed by the one method the page calls. In the actions array as written, the false entry holds
  // position 1, so 'Cancel the booking' stands at 2, the number passed as destructiveButtonIndex.
  const sheet = useRef<{ showSelector(): void }>(null);
  return (
    <PvAlertProvider alertRef={alert}>
      <PvToastProvider toastRef={toast}>
        <PvToast ref={toast} />
        <PvAlert ref={alert} />
        <AlertHandle ref={card} />
        <PvAlertInput ref={prompt} />
        <DovraActionSheet
          ref={sheet}
          title="Your booking"
          actions={[{ label: 'Change', action: noop }, false, { label: 'Cancel the booking', action: noop }]}
          destructiveButtonIndex={2}
        />
        <View style={{ gap: 8, marginTop: 80 }}>
          {toasts.map((message) => (
            <PvButton
              key={message.type}
              borderFlat
              title={`Toast: ${message.type}`}
              onPress={() => showToast(message)}
            />
          ))}
          <PvButton
            title="Alert"
            onPress={() =>
              showScreenAlert({
                defaultProps: {
                  title: 'Leave the building?',
                  subtitle: 'You will no longer see its rooms and services, and your bookings are cancelled.',
                  radioButton: { title: 'I have returned my badge', disableButtons: true },
                  buttons: [
                    { title: 'Leave', color: '#fe0900' },
                    { title: 'Ask a manager', isCancel: true, color: '#232626' },
                  ],
                },
              })
            }
          />
          <PvButton
            title="Card"
            onPress={() => {
              // The card takes its content piece by piece, so title, descriptions and buttons are
              // all handed over before open is called. Each call goes through the ref with "?.",
              // which makes it do nothing while no card is mounted.
              card.current?.updateContentByType('title', { text: 'Open the gate?' });
              card.current?.updateContentByType('descriptions', [{ text: 'Drive up to the barrier first.' }]);
              card.current?.updateContentByType('buttons', [
                { text: 'No', onPress: () => card.current?.close() },
                {
                  text: 'Open',
                  // Swaps the question for a spinner and, 500 milliseconds later, the spinner for
                  // a closing title, as if a gate had answered. The timer reads the ref again when
                  // it fires: if the page has gone by then, the ref is null and the update is
                  // skipped.
                  onPress() {
                    card.current?.clearAndUpdateContentByType('spinner');
                    setTimeout(
                      () => card.current?.clearAndUpdateContentByType('title', { text: 'The gate is open' }),
                      500,
                    );
                  },
                },
              ]);
              card.current?.updateButtonDirection('row');
              // Comes last, so that the card opens with its content and button direction already
              // set.
              card.current?.open();
            }}
          />
          <PvButton
            title="Prompt"
            onPress={() =>
              prompt.current?.show('Why do you refuse?', 'The occupant reads your answer.', 'Your reason', [
                { title: 'Cancel', isCancel: true, color: '#828585' },
                { title: 'Refuse', color: '#fe0900' },
              ])
            }
          />
          <PvButton title="Sheet" onPress={() => sheet.current?.showSelector()} />
          <PvButton title="Native notice" onPress={() => Alerts.alert('', 'The visit was sent.')} />
          <PvButton
            title="Native question"
            onPress={() =>
              Alerts.confirm('Delete the visit?', 'The visitor is told.', () =>
                Alerts.success(200, 'Done', 'Deleted', () => {}),
              )
            }
          />
        </View>
      </PvToastProvider>
    </PvAlertProvider>
  );
};
