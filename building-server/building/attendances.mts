import { type Building, type Row, table } from './building.mts';
import { companies } from './companies.mts';
import { condosWith } from './condos.mts';
import { isWeekend } from './days.mts';
import { idOf } from './ids.mts';

/** Where somebody has said that they are on a day: one status for the whole day, or two for its halves. */
export interface AttendanceDay extends Row {
  userId: string;
  day: string;
  statusList: string[];
}
export const attendanceId = (userId: string, day: string) => idOf(`attendance ${userId} ${day}`);
export const attendanceDays = table<AttendanceDay>();

/** Everybody has a habit, made of their id: some days in the building, the others at home. */
export const habitOf = (userId: string, day: string) => {
  if (isWeekend(day)) return 'no_working_day';
  const mark = userId.charCodeAt(0) + new Date(day).getUTCDay() * userId.charCodeAt(1);
  return mark % 5 < 3 ? 'onSite' : 'remote';
};

/** The week that somebody usually has; `_id` is the user's. */
export interface TypicalWeek extends Row {
  days: { day: number; status: string[] }[];
}
export const typicalWeeks = table<TypicalWeek>();

const statusList = [
  { status: 'onSite', label: 'ATTENDANCE__STATUS_ONSITE', emojiCode: 'U+1F3E2', enabled: true },
  { status: 'remote', label: 'ATTENDANCE__STATUS_REMOTE', emojiCode: 'U+1F3E0', enabled: true },
  { status: 'holidays', label: 'ATTENDANCE__STATUS_HOLIDAYS', emojiCode: 'U+1F3D6', enabled: true },
  { status: 'sick', label: 'ATTENDANCE__STATUS_SICK', emojiCode: 'U+1F912', enabled: false },
];

export const defaultAttendanceConfig = {
  statusList,
  workingDays: [1, 2, 3, 4, 5],
  fillInAdvance: { value: 6, unit: 'week' },
  modifyPrevious: { value: 1, unit: 'week' },
};
/** What the managers of a building have changed in it; `_id` is the building's. */
export const attendanceConfigs = table<Row & Partial<typeof defaultAttendanceConfig>>();

/** How many days of a kind a company's people may spend in a period, and on which weekdays they are expected. */
export interface AttendancePolicy {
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

/** A part of a building with its number of seats. */
export interface SeatArea extends Row {
  condoId: string;
  label: string;
  capacity: number;
}
export const seatAreas = table<SeatArea>((building) =>
  condosWith(building, 'attendance').flatMap((condoId) =>
    [
      { label: 'Canal side', capacity: 40 },
      { label: 'Courtyard side', capacity: 25 },
    ].map((area) => ({ ...area, _id: idOf(`seats ${area.label} ${condoId}`), condoId })),
  ),
);

/** Where somebody sits in a building. */
export const seatChoices = table<Row & { areaId: string }>();
export const seatChoiceId = (userId: string, condoId: string) => `${userId} ${condoId}`;
