import type { PhoneNumber } from '~/components/Form/PhoneField';
import { type DateInput, readDate } from '~/core/dates';
import type { UserDocument } from '~/server/meteor/documents';
import { type GymSignUp, gym_hour_format } from './tcgService';

export interface SignUpValues {
  firstname: string;
  lastname: string;
  email: string;
  gender?: string;
  companyId?: string;
  /** In the gym's format. */
  birthDate: string;
  phone: PhoneNumber;
  address: string;
  zipcode: string;
  town: string;
}

const fullAge = 18;

/** By the names of the countries, in small letters. */
const zipCodes: Partial<Record<string, RegExp>> = { france: /^(0[1-9]|[1-8]\d|9[0-5])\d{3}$/ };

export const isZipCodeValid = (zipcode: string, country = '') =>
  zipCodes[country.toLowerCase()]?.test(zipcode) ?? false;

export const getLatestBirthDate = (now: DateInput) => readDate(now).subtract(fullAge, 'year').subtract(1, 'day');

export const beginSignUp = ({ emails, profile }: Partial<UserDocument>, now: DateInput): SignUpValues => ({
  firstname: profile?.firstname ?? '',
  lastname: profile?.lastname ?? '',
  email: emails?.[0]?.address ?? '',
  gender: '',
  companyId: '',
  birthDate: getLatestBirthDate(now).format(gym_hour_format),
  phone: { code: '+33', number: '', isRight: false },
  address: '',
  zipcode: '',
  town: '',
});

const needed = ['firstname', 'lastname', 'email', 'gender', 'address', 'town'] as const;

/** Marks the fields without which the gym takes nobody. */
export const findSignUpFaults = (values: SignUpValues, country: string | undefined, now: DateInput) => {
  const { phone, zipcode, birthDate } = values;
  const isGrownUp = readDate(now).diff(readDate(birthDate), 'year') >= fullAge;
  return {
    ...Object.fromEntries(needed.filter((name) => !values[name]).map((name) => [name, ''])),
    ...((!phone.isRight || !phone.number) && { phone: '' }),
    ...(!isZipCodeValid(zipcode, country) && { zipcode: '' }),
    ...(!isGrownUp && { birthDate: '' }),
  };
};

/** The gym takes every number for a French one. */
export const readSignUp = ({ gender = '', companyId, phone, ...values }: SignUpValues): GymSignUp => ({
  address: values.address,
  birthDate: values.birthDate,
  gender,
  phone: `0${phone.number.replace(/\s/g, '')}`,
  town: values.town,
  zipcode: values.zipcode,
  companyId,
});
