import type { VisitOccurrence } from './visitOccurrences';

/** A visit, a visitor alone, or for a new visit nothing. */
export type ActedOn = Partial<Pick<VisitOccurrence, 'date' | 'visit' | 'visitor'>>;

interface Actor {
  userId?: string;
  /** In the building, "YYYY-MM-DD". */
  today: string;
  canManage: boolean;
  canModifyInvitedBy: boolean;
  /** Managers, and whoever has a company in the building. */
  hasColleagues: boolean;
}

/** What somebody may do with a visit on its day, and with its visitor. */
export const getVisitActions = ({ date, visit, visitor }: ActedOn, actor: Actor) => {
  const { userId, today, canManage, canModifyInvitedBy, hasColleagues } = actor;
  const isToCome = !date || date >= today;
  const isMine = (ids: (string | null | undefined)[]) => canManage || Boolean(userId && ids.includes(userId));
  const canEditVisit = isToCome && isMine([visit?.createdBy, visit?.hostId]);
  const canEditVisitor = isMine([visitor?.createdBy]);
  return {
    canEditVisit,
    canDeleteVisit: canEditVisit,
    canChangeHost: isToCome && canModifyInvitedBy && hasColleagues,
    canChangeAltHost: canEditVisit && hasColleagues,
    canEditVisitor,
    canInviteVisitor: canEditVisitor,
    /** A calendar couldn't be told of the days that were taken out. */
    canAddToCalendar: isToCome && !visit?.recurrence?.rruleString?.includes('EXDATE'),
  };
};
