import { ScrollView, StyleSheet, View } from 'react-native';
import { ActionButton } from '~/components/ActionButton';
import { IconLine } from '~/components/IconLine';
import { usePvAlert } from '~/components/PvAlert';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { withLabel } from '~/core/texts';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { tellFailure } from '~/server/errorText';
import type { StoredFeedback } from '~/server/feedbackService';
import { createAndOpenIncident } from '~/shell/incidentFlow';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { MachineStatus } from './components/MachineStatus';
import { NoMachines } from './components/NoMachines';
import { isRunning, type LaundryMachine, type LaundrySettings } from './laundryMachine';
import { ratedService, renderRemaining } from './laundryRules';
import { registerToMachine, registerToType } from './laundryService';
import { getCyclePrice } from './laundryTexts';

interface LaundryMachineScreenProps extends Pick<ScreenProps, 'componentId' | 'push' | 'setButtons'> {
  /** As it was when the screen opened. */
  machine?: LaundryMachine;
  /** What was left of its cycle then, in milliseconds. */
  remaining?: number;
  settings?: LaundrySettings;
  /** Of the central that runs it. */
  serial: string;
  onRateModal: (rating: StoredFeedback) => void;
}

/** One machine: to be told when it is free, to rate it, and to say that it is broken. */
const LaundryMachineScreen = ({
  machine,
  remaining = 0,
  settings,
  serial,
  onRateModal,
  componentId,
  push,
  setButtons,
}: LaundryMachineScreenProps) => {
  const { id, currency } = useCondo();
  const condoId = id ?? '';
  const alert = usePvAlert();

  const ask = (register: typeof registerToType, waitedFor: LaundryMachine) =>
    void register(condoId, serial, waitedFor).catch(tellFailure);
  const chooseNotification = (waitedFor: LaundryMachine) =>
    alert?.current?.show({
      defaultProps: {
        title: t('NOTIFICATION'),
        subtitle: t('MACHINE_NOTIFY_WHEN'),
        buttons: [
          { title: t('WHEN_MACHINE_AVAILABLE'), onPress: () => ask(registerToMachine, waitedFor) },
          { title: t('WHEN_ANY_MACHINE_AVAILABLE'), onPress: () => ask(registerToType, waitedFor) },
        ],
      },
    });
  usePictureButtons(setButtons, [
    Boolean(machine) && {
      value: 'notifications',
      'aria-label': t('NOTIFICATION'),
      onPress: () => machine && chooseNotification(machine),
    },
  ]);
  const rate = () =>
    push({
      screen: 'screen.satisfaction',
      title: t('RATE_SERVICE'),
      passProps: { data: ratedService, onChange: onRateModal },
    });
  const report = async () => {
    await createAndOpenIncident(condoId);
    await dismissModal(componentId);
  };

  if (!machine) {
    return <NoMachines />;
  }
  return (
    <PvPageContent border style={gStyles.utils.mainBackground}>
      <ScrollView contentContainerStyle={styles.page}>
        <PvText title={machine.type_name} style={gStyles.text.bold24} />
        <PvText title={getCyclePrice(machine, currency)} style={gStyles.text.regular16} />
        <View style={styles.status}>
          <MachineStatus status={machine.status} />
          {isRunning(machine) && (
            <PvText
              title={`(${withLabel(t('MACHINE_TIME_REMAINING'), renderRemaining(remaining))})`}
              style={gStyles.text.gray14}
            />
          )}
        </View>
        <View style={styles.facts}>
          {machine.machine_number !== undefined && (
            <View style={styles.fact}>
              <PvText title="#" style={styles.hashTagIcon} />
              <PvText title={withLabel(t('MACHINE_NUMBER'), machine.machine_number)} style={gStyles.text.regular14} />
            </View>
          )}
          <IconLine icon="location" text={settings?.location ?? ''} />
          <IconLine icon="clock" text={settings?.opening ?? ''} />
        </View>
        <View style={styles.row}>
          <PvArrowContainer hideBorder onPress={() => void rate()}>
            <PvText title={t('RATE')} style={gStyles.text.regular16} />
          </PvArrowContainer>
        </View>
        <View style={styles.row}>
          <ActionButton hideBorder icon="tabbarIncident" title={t('REPORT_MACHINE')} onPress={() => void report()} />
        </View>
      </ScrollView>
    </PvPageContent>
  );
};
export default LaundryMachineScreen;

const styles = StyleSheet.create({
  page: { gap: wx(16), padding: wx(16) },
  status: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wx(8) },
  facts: { gap: wx(8) },
  fact: { flexDirection: 'row', gap: wx(8) },
  hashTagIcon: { ...gStyles.text.bold14, width: wx(16), textAlign: 'center' },
  row: { ...gStyles.border.bordered, borderRadius: wx(8), overflow: 'hidden' },
});
