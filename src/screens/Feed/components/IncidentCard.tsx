/*
 * Shows a reported incident as a card of the feed, with its state as a small coloured badge. The
 * name and the picture of its type come from the incidentDetails collection, the pictures below
 * from the latest entry of its history. Nearly everything in an incident may be missing, so the
 * card leaves out what it can't find instead of failing.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FeedCard } from '~/components/FeedCard';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { toCondoClock } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { isRawUrl } from '~/core/files';
import { getTextForLang } from '~/core/texts';
import { pushScreen } from '~/navigation/operations';
import type { Incident } from '~/screens/Incidents';
import { useRawCollection } from '~/server/meteor';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';

/** By the number of the state. */
const states = [
  { text: 'PENDING', color: color.status.toValidate },
  { text: 'INCIDENT_ON_GOING', color: color.status.yellow },
  { text: 'SOLVED', color: color.status.green },
  { text: 'NOT_VALIDATED', color: color.status.red },
] as const;

/**
 * Without a status the index is -1, which no entry of the list has, so nothing is drawn. The same
 * holds for a number past the end: 2 gives SOLVED in green, while 4 gives no badge. The order of
 * the list is therefore part of its meaning.
 */
const Status = ({ status = -1 }: { status?: number }) => {
  const state = states[status];
  if (!state) return null;
  return (
    <View style={[styles.status, { borderColor: state.color }]}>
      <PvText title={t(state.text)} numberOfLines={1} style={[gStyles.text.regular10, { color: state.color }]} />
    </View>
  );
};

interface IncidentCardProps {
  data: Incident;
  date: Date;
  isNewFeedStyle?: boolean;
}

/** Something broken in the building, among what happened there. */
export const IncidentCard = memo(({ data, date, isNewFeedStyle }: IncidentCardProps) => {
  const { _id: incidentId, condoId, info, state, history } = data;
  // May be undefined when the type is unknown here. The header spreads it into a new object, so
  // getTextForLang still gets an object, and the badge is left out.
  const type = useRawCollection('incidentDetails')[info?.type ?? ''];
  // The last entry of the history counts. If that entry has no declarer's attachments, the
  // carousel is left out, even when an earlier entry has some.
  const attachments = history?.at(-1)?.share?.declarer?.attachments;
  // Counts in days from the incident until now: a difference of 1 still reads REPORTED, and from 2
  // on it is REPORTED_ON.
  const isRecent = readDate().diff(readDate(date), 'day') < 2;
  return (
    <FeedCard
      header={getTextForLang({ ...type }, 'value-')}
      date={toCondoClock(date, condoId)}
      subtitle={isRecent ? 'REPORTED' : 'REPORTED_ON'}
      target={t('INCIDENTS')}
      title={info?.title}
      detail={info?.comment}
      incidentBadge={<Status status={state?.status} />}
      badge={
        type?.picto ? (
          <View style={styles.badge}>
            <PvImage isUrl isRawUrl={isRawUrl(type.picto)} name={type.picto} size={wx(24)} />
          </View>
        ) : undefined
      }
      isNewFeedStyle={isNewFeedStyle}
      onPress={() => pushScreen({ screen: 'incidents.detail', passProps: { incidentId } })}
    >
      {attachments?.length ? (
        <PvViewAttachmentCarousel hideFileName section="incident" attachments={attachments} />
      ) : null}
    </FeedCard>
  );
});

const styles = StyleSheet.create({
  status: { paddingHorizontal: wx(8), paddingVertical: wx(2), borderWidth: 1, borderRadius: wx(12) },
  badge: {
    ...gStyles.utils.flexCenter,
    width: wx(44),
    height: wx(44),
    borderWidth: 1,
    borderRadius: wx(22),
    borderColor: color.cardBorder,
  },
});
