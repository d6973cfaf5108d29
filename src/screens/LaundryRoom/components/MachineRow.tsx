import { StyleSheet, View } from 'react-native';
import { PvArrowContainer } from '~/components/PvArrowContainer';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import { toWord, withLabel } from '~/core/texts';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { isRunning, type LaundryMachine } from '../laundryMachine';
import { getCyclePrice } from '../laundryTexts';
import { MachineStatus } from './MachineStatus';
import { RemainingTime } from './RemainingTime';

interface MachineRowProps {
  machine: LaundryMachine;
  onPress: () => void;
}

export const MachineRow = ({ machine, onPress }: MachineRowProps) => {
  const { currency } = useCondo();
  return (
    <PvArrowContainer paddingVertical={12} paddingHorizontal={16} onPress={onPress}>
      <View style={styles.lines}>
        <PvText title={machine.type_name} style={gStyles.text.bold16} />
        <PvText title={getCyclePrice(machine, currency)} style={gStyles.text.regular14} />
        {machine.machine_number !== undefined && (
          <PvText
            title={`# ${withLabel(toWord(t('MACHINE_NUMBER')), machine.machine_number)}`}
            style={gStyles.text.regular14}
          />
        )}
        {isRunning(machine) && <RemainingTime machine={machine} />}
        <MachineStatus status={machine.status} />
      </View>
    </PvArrowContainer>
  );
};

const styles = StyleSheet.create({ lines: { flex: 1, gap: wx(4) } });
