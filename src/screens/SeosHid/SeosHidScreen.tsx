/*
 * Shows the cards that the phone holds, what the phone still lacks, and how far the set-up has
 * come. The screen wraps Cards in KitGate, which is given the function that finds the kit. Cards
 * starts the set-up when it mounts and from then on only follows the shared hidSetUp. The refresh
 * button and the retry after a failure take the same path.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { showToast } from '~/components/alerts';
import { LoadFailure } from '~/components/LoadFailure';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { useCondo, useUser } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { findHid } from '~/platform/kits/hid';
import { getFileAddress } from '~/server/attachments';
import { useStream } from '~/server/meteor';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { wx } from '~/theme';
import { t } from '~/translations';
import { KitGate, useBluetooth } from '../AccessControl';
import { HidCard } from './components/HidCard';
import { PhoneNotices } from './components/PhoneNotices';
import { hidSetUp, isUnderWay, refreshHid, startHid } from './hidSetUp';
import { usePhoneReadiness } from './usePhoneReadiness';

type Props = Pick<ScreenProps, 'setButtons'>;

const Waiting = ({ isLong }: { isLong: boolean }) => (
  <View style={styles.waiting}>
    <PvSpinner visible />
    {isLong && <PvText title={t('VIRTUAL_CARD_PROCESSING')} style={styles.underSpinner} />}
  </View>
);

const Cards = ({ setButtons }: Props) => {
  const { id: condoId } = useCondo();
  const { avatar } = useUser();
  const setUp = useStream(hidSetUp, () => hidSetUp.value);
  const { step, keys } = setUp;
  const { askAgain, ...readiness } = usePhoneReadiness();
  const { state } = useBluetooth();
  // Runs once per mount, so a building chosen later starts nothing here. There is no clean-up
  // either: the set-up goes on after the screen is left, and the next visit joins it.
  useEffect(() => startHid(condoId ?? ''), []);

  // Permissions and cards are asked for side by side, as neither needs the other. The toast is for
  // cards that could not be read again. Without cards refreshHid starts the set-up anew, and its
  // failure shows as the step 'failed' instead.
  const refresh = () => {
    void askAgain();
    refreshHid(condoId ?? '').catch((error) => {
      console.warn('The kit did not read its cards again', error);
      showToast({ type: 'error', text: t('ERROR_OCCURED') });
    });
  };
  // A new start keeps the cards already known while its step is 'starting', so these stay on
  // screen and the spinner is left to a phone without any.
  const isWaiting = isUnderWay(setUp) && keys.length === 0;
  usePictureButtons(setButtons, [
    !isWaiting && { value: 'refresh', 'aria-label': t('REFRESH'), testID: 'refresh-button-id', onPress: refresh },
  ]);
  // This return must stay below the hooks, which have to run in the same order on each render.
  if (isWaiting) return <Waiting isLong={step === 'activating'} />;
  const photo = getFileAddress(avatar ?? {}, 'user', 'original');
  const empty = <PvEmptyData imageName="noWorkspace" title={t('HID_NO_BADGES')} subtitle={t('HID_NO_BADGES_MSG')} />;
  return (
    <ScrollView contentContainerStyle={styles.list}>
      <PhoneNotices {...readiness} isBluetoothOn={state.isPoweredOn} />
      {keys.map((card, place) => (
        <HidCard key={`${card.cardNumber} ${place}`} card={card} photo={photo} />
      ))}
      {keys.length === 0 && (step === 'failed' ? <LoadFailure onRetry={refresh} /> : empty)}
    </ScrollView>
  );
};

/** The phone as a badge for doors with HID readers. */
const SeosHidScreen = (props: Props) => (
  <KitGate find={findHid}>
    <Cards {...props} />
  </KitGate>
);
export default SeosHidScreen;

const styles = StyleSheet.create({
  waiting: { flex: 1, justifyContent: 'center', padding: wx(24) },
  underSpinner: { marginTop: wx(96), textAlign: 'center' },
  list: { flexGrow: 1, gap: wx(16), padding: wx(16), paddingBottom: wx(30) },
});
