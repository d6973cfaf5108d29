import { View } from 'react-native';
import { FieldFrame } from '~/components/FieldFrame';
import { PvInputRowLabel } from '~/components/PvInputRowLabel';
import { PvSwitch } from '~/components/PvSwitch';
import { t } from '~/translations';
import { getPeopleGoingText } from '../detailRules';
import { readSeats } from '../eventForm';
import { useEventForm } from './useEventForm';

interface EventParticipationProps {
  enablePin: boolean;
  /** There must be a seat for each of them. */
  goingCount: number;
  /** Called when there is more to fill in below. */
  onGrow: () => void;
}

/** How people take part: by comments and by answers, for which there may be a number of seats. */
export const EventParticipation = ({ enablePin, goingCount, onGrow }: EventParticipationProps) => {
  const { values, change } = useEventForm();
  const { allowComment, allowAction, visibility, isLimited, participantLimit, isPinned } = values;
  const ask = (isOn: boolean) => {
    change(isOn ? { allowAction: true } : { allowAction: false, isLimited: false });
    if (isOn) onGrow();
  };
  const limit = (isOn: boolean) => {
    change({ isLimited: isOn });
    if (isOn) onGrow();
  };
  return (
    <View>
      <PvSwitch
        title={t('ALLOW_COMMENTS')}
        value={allowComment}
        onValueChange={(isOn) => change({ allowComment: isOn })}
      />
      <PvSwitch title={t('ALLOW_ACTION')} value={allowAction} onValueChange={ask} />
      {allowAction && visibility === 'public' && (
        <PvSwitch title={t('EVENT_IS_LIMITED')} value={isLimited} onValueChange={limit} />
      )}
      {isLimited && (
        <FieldFrame error={participantLimit < goingCount ? getPeopleGoingText(false, goingCount) : undefined}>
          <PvInputRowLabel
            required
            label={t('EVENT_PARTICIPANT_NUMBER')}
            placeholder={t('NUMBER_PH')}
            keyboardType="numeric"
            maxLength={5}
            value={participantLimit > 0 ? `${participantLimit}` : ''}
            onChangeText={(text) => change(readSeats(text))}
          />
        </FieldFrame>
      )}
      {enablePin && (
        <PvSwitch title={t('PIN_THIS_POST')} value={isPinned} onValueChange={(isOn) => change({ isPinned: isOn })} />
      )}
    </View>
  );
};
