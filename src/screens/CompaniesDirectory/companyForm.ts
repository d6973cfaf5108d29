import { type PhoneNumber, readPhone } from '~/components/Form/PhoneField';
import { isValidEmail } from '~/core/texts';
import type { ScheduleType } from '~/screens/Trombi';
import {
  convertCompanyScheduleToScheduleType,
  convertScheduleTypeToCompanySchedule,
  convertScheduleTypeToGlobalHour,
} from './companySchedule';
import type { CompanyEntry } from './directoryEntries';

interface CompanyValues {
  sector: string;
  email: string;
  address: string;
  city: string;
  zipcode: string;
  phone: PhoneNumber;
  isActive: boolean;
}

export const readCompany = (company: CompanyEntry, usualCode?: string): CompanyValues => ({
  sector: company.sector ?? '',
  email: company.email ?? '',
  address: company.address?.address ?? '',
  city: company.address?.city ?? '',
  zipcode: company.address?.zipCode ?? '',
  phone: {
    ...readPhone(company.phone, company.phoneCode || usualCode),
    isRight: Boolean(company.phoneCode && company.phone),
  },
  isActive: company.status === 'active',
});

const needed = ['sector', 'address', 'zipcode', 'city'] as const;

export const findCompanyFaults = (values: CompanyValues) => ({
  ...Object.fromEntries(needed.filter((name) => !values[name]).map((name) => [name, 'FILL_FIELDS'])),
  ...(!isValidEmail(values.email) && { email: 'BAD_EMAIL' }),
  ...(!(values.phone.isRight && values.phone.number) && { phone: 'BAD_PHONE' }),
});

interface CompanyWeek {
  /** The same hours count on every open day. */
  sameSlot: boolean;
  schedule: ScheduleType;
}

export const readCompanyWeek = (company: CompanyEntry): CompanyWeek => ({
  sameSlot: company.sameSlot ?? false,
  schedule: convertCompanyScheduleToScheduleType(company),
});

/** Without what the editor of a week adds to the days: only so can two weeks be compared. */
export const cleanWeek = ({ sameSlot, schedule }: CompanyWeek): CompanyWeek => ({
  sameSlot,
  schedule: schedule.map(({ dow, open, openHours }) => ({ dow, open, openHours: open ? openHours : [] })),
});

export const getCompanyEdit = (company: CompanyEntry, values: CompanyValues, { sameSlot, schedule }: CompanyWeek) => ({
  directoryId: company._id,
  status: values.isActive,
  address: { ...company.address, address: values.address, zipCode: values.zipcode, city: values.city },
  sameSlot,
  globalHours: sameSlot ? convertScheduleTypeToGlobalHour(schedule) : undefined,
  sector: values.sector,
  email: values.email,
  phoneCode: values.phone.code,
  phone: values.phone.number,
  openingHours: convertScheduleTypeToCompanySchedule(schedule),
});
