import { PvText } from '~/components/PvText';
import { getPunctuationRule } from '~/core/texts';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { LaundryMachine } from '../laundryMachine';
import { renderRemaining } from '../laundryRules';
import { useRemaining } from '../useRemaining';

/** How long a machine still runs. */
export const RemainingTime = ({ machine }: { machine: LaundryMachine }) => (
  <PvText
    title={`${t('MACHINE_TIME_REMAINING')}${getPunctuationRule(':')} ${renderRemaining(useRemaining(machine))}`}
    style={gStyles.text.gray14}
  />
);
