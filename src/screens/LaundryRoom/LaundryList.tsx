import { ScrollView, StyleSheet, View } from 'react-native';
import { IconLine } from '~/components/IconLine';
import { Loaded } from '~/components/Loaded';
import { PvHeader } from '~/components/PvHeader';
import { PvText } from '~/components/PvText';
import { RowBoundary } from '~/components/RowBoundary';
import { PvSatisfactionModal } from '~/components/Satisfaction';
import { showModal } from '~/navigation/operations';
import type { StoredFeedback } from '~/server/feedbackService';
import { useCollection, usePublication } from '~/server/meteor';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { MachineRow } from './components/MachineRow';
import { NoMachines } from './components/NoMachines';
import type { LaundryMachine, LaundrySettings } from './laundryMachine';
import { getRatedTypes, isRatingDue, type LaundryRatings, ratedService } from './laundryRules';
import { getRemaining } from './useRemaining';

interface LaundryListProps {
  /** The central's name, on its tab. */
  tabLabel?: string;
  condoId: string;
  serial: string;
  settings?: LaundrySettings;
  /** The user looks at this central. */
  isActive: boolean;
  ratings: LaundryRatings;
  onRateModal: (rating?: StoredFeedback | StoredFeedback[]) => void;
}

/** The machines of one central, with what they cost and when they are free. */
export const LaundryList = ({ condoId, serial, settings, isActive, ratings, onRateModal }: LaundryListProps) => {
  const publication = usePublication('getLaundry', condoId, serial);
  const machines = useCollection('laundryRoom', { central: serial });

  const openMachine = (machine: LaundryMachine) =>
    void showModal({
      screen: 'laundryRoom.detail',
      title: machine.type_name,
      passProps: { machine, settings, remaining: getRemaining(machine), serial, onRateModal },
    });
  return (
    <Loaded from={publication}>
      <PvSatisfactionModal
        visible={isActive && isRatingDue(machines, ratings)}
        data={ratedService}
        machines={getRatedTypes(machines, ratings)}
        onClose={onRateModal}
      />
      <ScrollView contentContainerStyle={styles.page}>
        {settings?.desc ? <PvText title={settings.desc} style={[gStyles.text.regular14, gStyles.p16]} /> : null}
        <PvHeader title={t('DETAILS')} />
        <View style={styles.details}>
          <IconLine icon="clock" text={settings?.opening ?? ''} />
          <IconLine icon="location" text={settings?.location ?? ''} />
        </View>
        <PvHeader title={t('AVAILABLE_MACHINES')} />
        {machines.length === 0 && (
          <View style={styles.nothing}>
            <NoMachines />
          </View>
        )}
        {machines.map((machine) => (
          <RowBoundary key={machine._id}>
            {() => <MachineRow machine={machine} onPress={() => openMachine(machine)} />}
          </RowBoundary>
        ))}
      </ScrollView>
    </Loaded>
  );
};

const styles = StyleSheet.create({
  page: { flexGrow: 1, paddingBottom: wx(24) },
  details: { gap: wx(8), padding: wx(16) },
  nothing: { marginTop: wx(48) },
});
