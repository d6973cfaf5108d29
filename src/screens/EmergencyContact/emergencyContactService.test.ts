import { Meteor } from '~/server/meteor';
import { readContact } from './contactRules';
import { createContactMerger } from './emergencyContactService';

test('whether all days have the same hours goes with the hours', async () => {
  const openFrom = (start: string, allDay: boolean) => {
    const schedule = [1, 2].map((dow) => ({ dow, open: true, openHours: [{ start, end: '18:00' }] }));
    return { _id: 'porter', condos: [{ id: 'house', allDay, schedule }] };
  };
  const contact = openFrom('08:00', false);
  jest.spyOn(Meteor, 'readPublication').mockResolvedValue(openFrom('09:00', true));
  const { condos: places } = openFrom('10:00', false);
  const merged = await createContactMerger(contact)({ values: readContact(contact), places });
  expect(merged.places).toEqual(places);
});
