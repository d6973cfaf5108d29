import { t } from '~/translations';
import type { PollData } from '../kesuPost';
import { fewestOptions } from '../pollDraft';
import { PollInput } from './PollInput';

interface OptionItemInputProps {
  item: PollData['options'][number];
  index: number;
  /** How many options there are. */
  totalPost: number;
  /** The option can't be left empty. */
  isMissing: boolean;
  onChangeText: (text: string) => void;
  removeOption: () => void;
  disabled?: boolean;
}

/** One option in the editor of a poll. */
export const OptionItemInput = ({ item, index, totalPost, isMissing, ...input }: OptionItemInputProps) => (
  <PollInput
    {...input}
    value={item.option}
    placeholder={`${t('POLLS_OP')} ${index + 1}`}
    isValid={!isMissing}
    canDeletePoll={totalPost > fewestOptions}
  />
);
