/*
 * Draws one entry of the occupants' history as a card: title, date, messages, and below them
 * whatever details suit its kind. Whether the reader is the declarer decides both the headings of
 * the messages and, on a reported incident, the note about who can see it.
 */
import { toCondoClock, useUser } from '~/core/buildings';
import { t } from '~/translations';
import { HistoryCard } from '../../components/HistoryCard';
import { IncidentHeader } from '../../components/IncidentHeader';
import { describeIntervention, getOccupantHeading, type OccupantHistoryEntry } from '../../historyRules';
import type { Incident } from '../../incident';
import { IncidentLockVisible } from './IncidentLockVisible';

interface IncidentDetailsListItemProps {
  data: OccupantHistoryEntry;
  /** To which it belongs. */
  source: Incident;
}

/** Something that happened to an incident, as its occupants are told. */
export const IncidentDetailsListItem = ({ data, source }: IncidentDetailsListItemProps) => {
  const { _id: userId } = useUser();
  const { title, createdAt, messages = [], interventionDate, detailsIsDate, detailsDate } = data;
  const { condoId, declarer, info } = source;
  const isDeclarer = declarer?.userId === userId;

  const getDetails = () => {
    // Returns for both outcomes, so a report never gets as far as the lines about an intervention.
    if (title === 'INCIDENTS__TITLE_REPORTED') return isDeclarer ? <IncidentLockVisible /> : null;
    if (title === 'INCIDENTS__TITLE_MANAGER_REPORTED' && info?.comment) return null;
    // Brings the entry into the shape `describeIntervention` takes. A visit counts as cancelled as
    // soon as either `detailsIsDate` or `detailsDate` is set.
    const intervention = {
      ...data,
      plannedDate: interventionDate,
      isCancelled: Boolean(detailsIsDate || detailsDate),
    };
    // Times are given by the clock of the incident's building, not by that of the reader's phone.
    const lines = describeIntervention(intervention, (date) => toCondoClock(date, condoId));
    // The icon serves as the key, so no two lines of an entry may share one. Without lines the
    // card gets null instead of an empty list.
    return lines.length > 0 ? lines.map((line) => <IncidentHeader key={line.icon} {...line} />) : null;
  };
  return (
    <HistoryCard
      title={t(title)}
      date={createdAt}
      messages={messages.map(({ target, ...message }, place) => ({
        ...message,
        key: `${place}`,
        heading: getOccupantHeading(title, target, isDeclarer),
      }))}
    >
      {getDetails()}
    </HistoryCard>
  );
};
