import { Alerts } from '~/components/alerts';
import { renderEventDate } from '~/components/FeedCard/eventDate';
import { StatsService } from '~/core/reports';
import { tellFailure } from '~/server/errorText';
import { isMeteorError } from '~/server/meteor';
import { t } from '~/translations';
import type { EventAnswer, EventAnswers } from './buildingEvent';
import { respondToEvent } from './eventService';

/** Refusing counts most, should somebody stand in several lists. */
const answers = ['not', 'maybe', 'going'] as const;

/** What somebody has answered so far. */
export const findAnswer = (given: Partial<EventAnswers> | undefined, userId?: string) =>
  answers.find((answer) => userId && given?.[answer]?.includes(userId));

const noSeatLeft = 602;

/** Without details the event is a single one; else they are the full dates of a series. */
const tellFull = (details: unknown) => {
  const full = typeof details === 'string' && details ? (JSON.parse(details) as object[]) : undefined;
  const dates = full?.map((occurrence) => `"${renderEventDate(occurrence).trim()}"`).join('\n');
  Alerts.alert('', dates ? t('NEWS__EVENT_AVAI_ALERT_DESCRIPTION_MULTI', { dates }) : t('NO_MORE_EVENT_SPACE'));
};

interface Answer {
  event: { _id: string; title?: string };
  answer: EventAnswer;
  former?: EventAnswer;
  /** For the following events of the series too. */
  isForFollowing?: boolean;
}

/** Says for the user whether they come, and tells them when the server refuses. */
export const answerEvent = async ({ event, answer, former, isForFollowing = false }: Answer) => {
  const { _id: objectId, title: objectLabel = '' } = event;
  try {
    await respondToEvent(objectId, answer, isForFollowing);
  } catch (error) {
    if (isMeteorError(error) && Number(error.error) === noSeatLeft) tellFull(error.details);
    else tellFailure(error);
    return;
  }
  if (answer === former) return;
  const value = (answer === 'going' && 1) || (former === 'going' && -1) || 0;
  void StatsService.addRecord('info.participateEvent', { value, tags: { objectId, objectLabel } });
};
