import { PvStatus } from '~/components/PvStatus';
import { t } from '~/translations';
import type { LaundryMachine } from '../laundryMachine';

export const MachineStatus = ({ status: { text, tag } = {} }: Pick<LaundryMachine, 'status'>) =>
  text ? <PvStatus text={t(text.toUpperCase()).toUpperCase()} tag={tag} /> : null;
