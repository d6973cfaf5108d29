import { dayAfter } from '../days.mts';
import { idOf } from '../ids.mts';
import { daysBy } from '../schedules.mts';
import type { ActualityPost } from './actuality.mts';

export const answerKinds = ['going', 'maybe', 'not'] as const;
export type Answer = (typeof answerKinds)[number];

/** Days as "YYYY-MM-DD", hours as "HH:mm" or "-1" for none: what the clock on the wall reads, wherever one is. */
interface Times {
  startDay: string;
  startHour: string;
  /** An event can do without an end. */
  endDay?: string;
  endHour: string;
}

export const frequencies = ['daily', 'weekly', 'monthly', 'yearly'] as const;

interface Rhythm {
  frequency: (typeof frequencies)[number];
  /** The last day on which an event of the series may take place. */
  until: string;
}

/** What the author of an event decides. */
export interface EventForm extends Times, Omit<ActualityPost, '_id' | 'createdBy' | 'createdAt' | 'updatedAt'> {
  rhythm?: Rhythm;
  allowComment: boolean;
  /** Whether people are asked if they come. */
  allowAction: boolean;
  isLimited: boolean;
  participantLimit?: number;
  visibility: string;
  /** Those invited to a private event, with its author. */
  participants: string[];
  /** Groups of another kind, which the application only shows. */
  visibleTo?: unknown[] | null;
  reminder: unknown;
}

export interface BuildingEvent extends Omit<EventForm, 'rhythm'>, ActualityPost {
  /** What joins it with the others of its series. */
  series?: Rhythm & { id: string };
  answers: Record<Answer, string[]>;
}

export const daysOf = ({ startDay }: Times, rhythm?: Rhythm) => {
  const rule = rhythm && { frequency: rhythm.frequency.toUpperCase(), startDate: startDay, endDate: rhythm.until };
  const days = rule ? daysBy(rule) : [];
  return days.length > 0 ? days : [startDay];
};

export const countDays = (from: string, to: string) => Math.round((Date.parse(to) - Date.parse(from)) / 86_400_000);

/** The same times on another day. */
export const moveTo = ({ startDay, endDay }: Times, day: string) => ({
  startDay: day,
  endDay: endDay && dayAfter(day, countDays(startDay, endDay)),
});

type Authorship = Pick<BuildingEvent, '_id' | 'createdBy' | 'createdAt' | 'updatedAt' | 'editedAt'>;

/** An event, or all events of a series. The first one has the given id. */
export const planEvents = ({ rhythm, ...form }: EventForm, { _id, ...authorship }: Authorship): BuildingEvent[] => {
  const series = rhythm && { ...rhythm, id: idOf(`series ${_id}`) };
  return daysOf(form, rhythm).map((day, place) => ({
    ...form,
    ...moveTo(form, day),
    ...authorship,
    _id: place === 0 ? _id : idOf(`${_id} ${day}`),
    series,
    answers: { going: [], maybe: [], not: [] },
  }));
};
