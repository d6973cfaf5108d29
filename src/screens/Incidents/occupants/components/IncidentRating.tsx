import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Alerts } from '~/components/alerts';
import { PvButton } from '~/components/PvButton';
import { PvStarsRate } from '~/components/PvStarsRate';
import { PvText } from '~/components/PvText';
import { PvTextInput } from '~/components/PvTextInput';
import { usePermission, useUser } from '~/core/buildings';
import { useAttempt } from '~/core/hooks';
import { tellUnsent } from '~/server/errorText';
import { createSender } from '~/server/sendOnce';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { Incident } from '../../incident';
import { incidentService, readRating } from '../../incidentService';

/** Lets the one who reported an incident rate its repair, once; a comment may follow later. */
export const IncidentRating = ({ incident }: { incident: Incident }) => {
  const { _id: userId } = useUser();
  const canVote = usePermission('incident.vote');
  const [rating, setRating] = useState(0);
  /** Nothing until it is touched: an emptied comment is one too. */
  const [comment, setComment] = useState<string | null>(null);
  const { isBusy, attempt } = useAttempt();
  const own = incident.eval?.find((one) => one.userId === userId);
  const stars = own?.value || rating;

  const send = () =>
    attempt(async () => {
      const value = own?.value ?? rating;
      try {
        await createSender()({
          send: () =>
            comment === null
              ? incidentService.updateEvalIncidentOnlyEvalValue(incident._id, value, null)
              : incidentService.updateEvalIncident(incident._id, value, comment),
          look: async () => ((await readRating(incident))?.comment === comment ? [incident] : []),
          known: () => [],
        });
      } catch (error) {
        console.warn('The rating was not sent', error);
        tellUnsent(error, t('MSG_POST_ERROR_TEXT'));
      }
    });
  const confirm = () =>
    Alerts.custom(
      t('ARE_YOU_SURE'),
      t('RATING_WITH_TEXT'),
      t('NO'),
      () => undefined,
      t('YES'),
      () => void send(),
      true,
    );

  const mayComment = canVote && stars !== 0;
  const isAsked = mayComment && (own?.comment ?? null) === null;
  return (
    <View style={styles.block}>
      {incident.solvedDate && (
        <>
          <PvText
            role="heading"
            title={t(own ? 'RATING_INTERVENTION' : 'RATE_INTERVENTION')}
            style={gStyles.text.bold16}
          />
          <PvStarsRate
            size={40}
            rating={stars}
            disabled={Boolean(own)}
            onPress={setRating}
            containerStyle={styles.stars}
          />
        </>
      )}
      {isAsked && (
        <>
          <PvTextInput
            autoFocus={rating > 0}
            multiline
            numberOfLines={6}
            label={t('FEEDBACK_INCIDENT_EXP')}
            placeholder={t('RATING')}
            value={comment ?? ''}
            onChangeText={setComment}
            textStyle={styles.field}
          />
          <PvButton title={t('SUBMIT')} isLoading={isBusy} disabled={isBusy} onPress={confirm} />
        </>
      )}
      {mayComment && !isAsked && <PvText title={own?.comment} style={gStyles.text.regular14} />}
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: wx(16), padding: wx(16) },
  stars: { justifyContent: 'center', gap: wx(8) },
  field: { minHeight: wx(120) },
});
