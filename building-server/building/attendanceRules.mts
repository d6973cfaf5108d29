import type { Building } from './building.mts';
import { companies } from './companies.mts';
import { dayAfter, today } from './days.mts';
import type { User } from './people.mts';

const statusList = [
  { status: 'onSite', label: 'ATTENDANCE__STATUS_ONSITE', emojiCode: 'U+1F3E2', enabled: true },
  { status: 'remote', label: 'ATTENDANCE__STATUS_REMOTE', emojiCode: 'U+1F3E0', enabled: true },
  { status: 'holidays', label: 'ATTENDANCE__STATUS_HOLIDAYS', emojiCode: 'U+1F3D6', enabled: true },
  { status: 'sick', label: 'ATTENDANCE__STATUS_SICK', emojiCode: 'U+1F912', enabled: false },
];

/** What can be declared, and when. */
export const attendanceConfig = {
  statusList,
  workingDays: [1, 2, 3, 4, 5],
  fillInAdvance: { value: 6, unit: 'week' },
  modifyPrevious: { value: 1, unit: 'week' },
};

/** How many days of a kind a company's people may spend in a period, and on which weekdays they are expected. */
interface AttendancePolicy {
  policyId: string;
  daysType: 'remote' | 'onsite';
  periodType: 'weekly' | 'monthly' | 'quarterly';
  maxDays: number;
  /** For periods that are longer than a week. */
  maximumPerWeek?: number;
  fixedDays?: number[];
  fixedDaysType?: 'remote' | 'onsite';
  /** Whether the limit is enforced, or only shown. */
  blockLimitReached: boolean;
}

const policies: Record<string, AttendancePolicy> = {
  'Nordlys Energi': {
    policyId: 'remote-days-weekly',
    daysType: 'remote',
    periodType: 'weekly',
    maxDays: 2,
    fixedDays: [2, 4],
    fixedDaysType: 'onsite',
    blockLimitReached: true,
  },
  Pixelgarten: {
    policyId: 'remote-days-quarterly',
    daysType: 'remote',
    periodType: 'quarterly',
    maxDays: 24,
    maximumPerWeek: 3,
    blockLimitReached: true,
  },
  'Compagnie lyonnaise de thé et de café': {
    policyId: 'remote-days',
    daysType: 'remote',
    periodType: 'monthly',
    maxDays: 10,
    maximumPerWeek: 3,
    blockLimitReached: false,
  },
};

/** Most companies leave it to their people. */
export const findPolicy = (building: Building, companyId: string): AttendancePolicy | undefined =>
  policies[building.get(companies, companyId)?.name ?? ''];

export const findPolicyById = (id: string) => Object.values(policies).find(({ policyId }) => policyId === id);

const unitMonths = { month: 1, quarter: 3 };
type Unit = 'day' | 'week' | keyof typeof unitMonths;

/** The first and the last day of the week, month, ... that holds a day, or of one that lies so many units away. */
const findSpan = (day: string, unit: Unit, distance = 0) => {
  if (unit === 'day') return { first: dayAfter(day, distance), last: dayAfter(day, distance) };
  const date = new Date(day);
  if (unit === 'week') {
    const first = dayAfter(day, 7 * distance - ((date.getUTCDay() + 6) % 7));
    return { first, last: dayAfter(first, 6) };
  }
  const [year, month, length] = [date.getUTCFullYear(), date.getUTCMonth(), unitMonths[unit]];
  const start = month - (month % length) + distance * length;
  const toDay = (time: number) => new Date(time).toISOString().slice(0, 10);
  return { first: toDay(Date.UTC(year, start, 1)), last: toDay(Date.UTC(year, start + length, 0)) };
};

const periodUnits = { weekly: 'week', monthly: 'month', quarterly: 'quarter' } as const;

/** The period of a policy that holds a day. */
export const findPeriod = ({ periodType }: AttendancePolicy, day: string) => findSpan(day, periodUnits[periodType]);

/** Whether the company still lets its people change the day, or already. */
export const isWithinWindows = (day: string) => {
  const { modifyPrevious, fillInAdvance } = attendanceConfig;
  const { first } = findSpan(today(), modifyPrevious.unit as Unit, -modifyPrevious.value);
  const { last } = findSpan(today(), fillInAdvance.unit as Unit, fillInAdvance.value);
  return day >= first && day <= last;
};

export const isRegisteredOn = ({ createdAt }: User, day: string) => day >= createdAt.toISOString().slice(0, 10);
