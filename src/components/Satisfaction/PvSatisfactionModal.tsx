import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useCondo, useUser } from '~/core/buildings';
import { useAttempt, useBriefError } from '~/core/hooks';
import {
  type FeedbackRecord,
  postFeedback,
  postFeedbackArray,
  type RatingAnswer,
  readRatingAnswer,
  type StoredFeedback,
} from '~/server/feedbackService';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { KeyboardFrame } from '../KeyboardFrame';
import { Overlay } from '../Overlay';
import { PvBubble } from '../PvBubble';
import { PvButton } from '../PvButton';
import { PvErrorBox } from '../PvErrorBox';
import { PvStarsRate } from '../PvStarsRate';
import { PvText } from '../PvText';
import { PvTextInput } from '../PvTextInput';
import { PvTouchable } from '../PvTouchable';
import { MachineChoice } from './MachineChoice';
import type { RatingData } from './ratingData';
import { ServiceTimes } from './ServiceTimes';
import { useRatingTitle } from './useRatingTitle';

interface PromptProps {
  data: RatingData;
  /** In the laundry room, its kinds of machine by name. */
  machines?: Record<string, { name?: string; feedback?: unknown } | undefined>;
  /** Gets the stored ratings, or the earlier one that stays; nothing when the question was skipped. */
  onClose: (rating?: StoredFeedback | StoredFeedback[]) => void;
}

const bubbleImages: Partial<Record<string, string>> = {
  BEA: 'tabbarConcierge',
  marketPlace: 'tabbarMarketPlace',
  dizEruveroruRar: 'dizEruveroruRar',
  laundryRoom: 'tabbarLaundryRoom',
};

const useRecord = ({ moduleName, containerId = '', provided, requested }: RatingData) => {
  const { id } = useCondo();
  const { _id: userId = '' } = useUser();
  return (rating: number, feedback: string, container = containerId): FeedbackRecord => ({
    feedback,
    condoId: id ?? '',
    userId,
    rating,
    containerId: container,
    archivedAt: provided,
    createdAt: requested,
    module: moduleName,
  });
};

const Prompt = ({ data, machines, onClose }: PromptProps) => {
  const isLaundry = data.moduleName === 'laundryRoom' && machines !== undefined;
  const machineTypes = Object.keys(machines ?? {}).filter((type) => machines?.[type]);
  const title = useRatingTitle(data, useCondo().id ?? '');
  const describe = useRecord(data);
  const [rating, setRating] = useState(0);
  const [comment, setComment] = useState('');
  const [chosen, setChosen] = useState(machineTypes.slice(0, 1));
  const [error, tellError] = useBriefError();
  const { isBusy, attempt } = useAttempt();
  if (title === undefined) return null;

  const close = (answer: RatingAnswer) => {
    const outcome = readRatingAnswer(answer);
    if ('stored' in outcome) return onClose(outcome.stored);
    if ('error' in outcome) return tellError(outcome.error, outcome.error === 'ERROR_OCCURED' ? 1000 : 3000);
    const { earlier } = outcome;
    setRating(earlier.rating);
    setComment(earlier.feedback);
    tellError('ERROR_FEEDBACK', 3000, () => onClose(earlier));
  };
  const submit = async () =>
    close(
      isLaundry
        ? await postFeedbackArray(chosen.map((type) => describe(rating, comment, type)))
        : await postFeedback(describe(rating, comment)),
    );
  const skip = async () => {
    // The laundry room asks again some days after what it was answered.
    if (isLaundry) return close(await postFeedbackArray([describe(-1, '', 'FirstTimeLaundryRoom')]));
    void postFeedback(describe(-1, ''));
    onClose();
  };
  const isReady = rating > 0 && !error && !isBusy;

  return (
    <Overlay aria-label={title} visible onRequestClose={() => attempt(skip)}>
      <KeyboardFrame>
        <View style={styles.card}>
          {/* What the keyboard leaves may be less than the card needs. */}
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
            <PvErrorBox text={error && t(error)} />
            <PvTouchable onPress={() => attempt(skip)} style={styles.skip}>
              <PvText title={t('SKIP')} style={[gStyles.text.gray14, gStyles.text.underlined]} />
            </PvTouchable>
            <PvBubble small customBg="rgba(77, 193, 213, 0.2)" image={bubbleImages[data.moduleName]} />
            <PvText bold title={title} style={gStyles.text.center} />
            <ServiceTimes data={data} providedIcon="tick" />
            {isLaundry && <MachineChoice types={machineTypes} chosen={chosen} onChange={setChosen} />}
            <PvStarsRate rating={rating} size={40} onPress={setRating} />
            <PvTextInput
              multiline
              autoCorrect
              label={t('TELL_EXPERIENCE')}
              placeholder={t('FEEDBACK_INCIDENT_EXP')}
              value={comment}
              onChangeText={setComment}
              textStyle={styles.comment}
            />
            <PvButton title={t('SUBMIT')} onPress={() => attempt(submit)} disabled={!isReady} useDisabledStyle />
          </ScrollView>
        </View>
      </KeyboardFrame>
    </Overlay>
  );
};

interface PvSatisfactionModalProps extends PromptProps {
  visible: boolean;
}

/** Asks an occupant to rate a service; whoever opened it hides it in `onClose`. */
export const PvSatisfactionModal = ({ visible, ...prompt }: PvSatisfactionModalProps) => {
  const isOccupant = useUser().role === 'occupant';
  return visible && isOccupant ? <Prompt {...prompt} /> : null;
};

const styles = StyleSheet.create({
  card: { flexShrink: 1, overflow: 'hidden', borderRadius: wx(16), backgroundColor: color.background.white },
  content: { gap: wx(12), padding: wx(16) },
  skip: {
    position: 'absolute',
    zIndex: 1,
    top: 0,
    right: wx(16),
    minWidth: 44,
    minHeight: 44,
    justifyContent: 'center',
  },
  comment: { minHeight: wx(80), textAlignVertical: 'top' },
});
