import { findCompanyFaults, getCompanyEdit, readCompany } from './companyForm';
import { convertCompanyScheduleToScheduleType } from './companySchedule';
import type { CompanyEntry } from './directoryEntries';

const company: CompanyEntry = {
  _id: 'entry',
  name: 'Aldergate Insurance',
  sector: 'Insurance',
  email: 'hello@aldergate.test',
  phoneCode: '+44',
  phone: '2079460710',
  address: { address: '1 Wharf Road', zipCode: 'N1 7GR', city: 'London', country: 'United Kingdom', countryIso: 'GB' },
  status: 'active',
};
const values = readCompany(company);

test.each([
  ['complete', {}, {}],
  ['without a city', { city: '' }, { city: 'FILL_FIELDS' }],
  ['with half an address', { email: 'hello@aldergate' }, { email: 'BAD_EMAIL' }],
  ['without a number', { phone: { code: '+44', number: '', isRight: false } }, { phone: 'BAD_PHONE' }],
])('a company %s', (_, changes, faults) => {
  expect(findCompanyFaults({ ...values, ...changes })).toEqual(faults);
});

test('a company without a dialling code gets that of its building, and its number has to be checked', () => {
  const { phone } = readCompany({ ...company, phoneCode: undefined }, '+34');
  expect(phone).toEqual({ code: '+34', number: '2079460710', isRight: false });
});

test('the hours go to the editor and back; what the form doesn’t ask for stays', () => {
  const schedule = convertCompanyScheduleToScheduleType(company);
  expect(schedule.map(({ dow, open }) => [dow[0], open])).toEqual([
    [1, true],
    [2, true],
    [3, true],
    [4, true],
    [5, true],
    [6, false],
    [0, false],
  ]);
  const late = [{ start: '10:00', end: '24:00' }];
  const edited = schedule.map((day) => (day.open ? { ...day, openHours: late } : { ...day, openHours: [] }));
  const edit = getCompanyEdit(company, { ...values, isActive: false }, { sameSlot: true, schedule: edited });
  const hours = [{ startHour: '10:00', endHour: '24:00' }];
  expect(edit).toMatchObject({ status: false, address: company.address, sameSlot: true, globalHours: hours });
  expect(edit.openingHours.monday).toEqual({ opened: true, hours });
  expect(edit.openingHours.sunday).toEqual({ opened: false, hours: [] });
  expect(convertCompanyScheduleToScheduleType(edit)).toEqual(edited.map(({ open24, ...day }) => day));
  expect(getCompanyEdit(company, values, { sameSlot: false, schedule: edited }).globalHours).toBeUndefined();
});
