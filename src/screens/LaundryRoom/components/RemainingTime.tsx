import { PvText } from '~/components/PvText';
import { withLabel } from '~/core/texts';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { LaundryMachine } from '../laundryMachine';
import { renderRemaining } from '../laundryRules';
import { useRemaining } from '../useRemaining';

/** How long a machine still runs. */
export const RemainingTime = ({ machine }: { machine: LaundryMachine }) => (
  <PvText
    title={withLabel(t('MACHINE_TIME_REMAINING'), renderRemaining(useRemaining(machine)))}
    style={gStyles.text.gray14}
  />
);
