import { numberFormat } from '~/core/texts';
import { t } from '~/translations';
import type { CondoContact } from '../incidentReferences';

/** When the managers are to be reminded; without it, the priority decides. */
export interface Reminder {
  toggled: boolean;
  reminderDate?: Date;
}

const hour = 60 * 60 * 1000;

/** The whole hours until then; -1 for no reminder of its own. */
export const getReminderHours = ({ toggled, reminderDate }: Reminder, now: number) =>
  toggled && reminderDate ? Math.trunc((reminderDate.getTime() - now) / hour) : -1;

export const isReminderReady = (reminder: Reminder, now: number) =>
  !reminder.toggled || getReminderHours(reminder, now) >= 1;

/** How long the building's managers have for something of this priority. */
export const getHourFromContact = (contact?: CondoContact, priorityId?: string) => {
  const { timeValue } = contact?.contactReminder?.find((reminder) => reminder.priorityId === priorityId) ?? {};
  if (timeValue === undefined) return '?h';
  if (timeValue > 24) return `${numberFormat(timeValue / 24)} ${t('DAYS')}`;
  return `${timeValue} ${t(timeValue > 1 ? 'HOURS' : 'HOUR')}`;
};
