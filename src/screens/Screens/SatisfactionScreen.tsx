/*
 * Lets a user rate a service with stars and a comment, or shows the rating that exists. Whether
 * `stored` is set decides between the two: without it the stars, the comment and the submit button
 * are active, with it everything is read-only. Submitting posts the feedback; the record that
 * comes back becomes `stored`, which switches the screen over, and is passed on to onChange. After
 * a failure the stars and the comment stay as they were, so the user can submit again.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvErrorBox } from '~/components/PvErrorBox';
import { PvHeader } from '~/components/PvHeader';
import { PvStarsRate } from '~/components/PvStarsRate';
import { PvText } from '~/components/PvText';
import { PvTextInput } from '~/components/PvTextInput';
import { type RatingData, ServiceTimes } from '~/components/Satisfaction';
import { useCondo, useUser } from '~/core/buildings';
import { type DateInput, dayjs, readDate } from '~/core/dates';
import { useAttempt, useBriefError } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { KeyboardScrollView } from '~/platform/keyboard';
import { postFeedback, readRatingAnswer, type StoredFeedback } from '~/server/feedbackService';
import { useDoneButton } from '~/shell/useDoneButton';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

interface SatisfactionScreenProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  data: RatingData;
  /** Also gets this screen's id, to close it. */
  onChange?: (rating: StoredFeedback, componentId: string) => void;
}

/** A time that isn't known counts as now. */
const toMilliseconds = (moment: DateInput) => (moment == null ? dayjs() : readDate(moment)).valueOf();

/** Takes the user's rating of a service, or shows the one that there is. */
const SatisfactionScreen = ({ data, onChange, componentId, setButtons }: SatisfactionScreenProps) => {
  const { id: condoId } = useCondo();
  const { _id: userId = '' } = useUser();
  // Feedback with a rating of 0 counts as none and opens the form. This is read on the first
  // render only; later changes of data.feedback don't reach it.
  const [stored, setStored] = useState(data.feedback && data.feedback.rating > 0 ? data.feedback : undefined);
  const [rating, setRating] = useState(0);
  const [comment, setComment] = useState('');
  const [error, tellError] = useBriefError();
  const { isBusy, attempt } = useAttempt();

  const submit = async () => {
    const answer = await postFeedback({
      feedback: comment,
      condoId: condoId ?? '',
      userId,
      rating,
      containerId: data.containerId ?? '',
      archivedAt: toMilliseconds(data.provided),
      createdAt: toMilliseconds(data.requested),
      module: data.moduleName,
    });
    const outcome = readRatingAnswer(answer);
    if ('stored' in outcome) {
      // The answer may hold one record or a list: wrapping and flattening makes a list of either,
      // and the first is taken. An empty list gives undefined, so the form stays open and onChange
      // isn't called.
      const [kept] = [outcome.stored].flat();
      setStored(kept);
      if (kept) onChange?.(kept, componentId);
    } else {
      // Only this one error gets the general message; any other outcome without a stored rating is
      // told as a failure of the feedback itself, and for longer.
      const isUnanswered = 'error' in outcome && outcome.error === 'ERROR_OCCURED';
      if (isUnanswered) tellError('ERROR_OCCURED', 1000);
      else tellError('ERROR_FEEDBACK', 2000);
    }
  };
  // Once a rating is stored, useDoneButton below gets no setButtons any more, so the submit button
  // has to be taken away here.
  useEffect(() => {
    if (stored) setButtons([]);
  }, [stored, setButtons]);
  // A rating of 0 means that no star has been chosen yet. The button is also off while an error
  // shows and while a submission runs, which keeps a second tap from posting twice.
  useDoneButton(stored ? undefined : setButtons, () => attempt(submit), {
    value: t('SUBMIT'),
    disabled: rating === 0 || Boolean(error) || isBusy,
  });

  return (
    <KeyboardScrollView contentContainerStyle={styles.page}>
      <PvErrorBox text={error && t(error)} />
      <View style={gStyles.ph16}>
        <PvText bold title={data.name} />
        <ServiceTimes data={data} providedIcon="tickGreen" />
      </View>
      <PvHeader
        title={stored ? t('YOUR_RATING_NOTE', { rate: stored.rating }) : t('RATE_SERVICE')}
        required={!stored}
      />
      <PvStarsRate size={44} rating={stored?.rating ?? rating} disabled={Boolean(stored)} onPress={setRating} />
      {stored ? (
        <PvText title={stored.feedback} style={[gStyles.text.regular14, gStyles.ph16]} />
      ) : (
        <PvTextInput
          multiline
          autoCorrect
          label={t('TELL_EXPERIENCE')}
          placeholder={t('FEEDBACK_INCIDENT_EXP')}
          value={comment}
          onChangeText={setComment}
          containerStyle={gStyles.ph16}
          textStyle={styles.comment}
        />
      )}
    </KeyboardScrollView>
  );
};
export default SatisfactionScreen;

const styles = StyleSheet.create({
  page: { paddingVertical: wx(16), gap: wx(12) },
  comment: { minHeight: wx(120), textAlignVertical: 'top' },
});
