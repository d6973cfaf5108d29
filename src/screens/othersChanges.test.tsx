import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { changeToCondo, getSelectedCondoId } from '~/core/buildings';
import { dayStringAddMonth, getBuildingDay } from '~/core/dates';
import { popScreen, showModal } from '~/navigation/operations';
import { openAlert } from '~/platform/alerts';
import { ApolloClient } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { createActuPost, deleteActuPost, editActuPost, readEvent, readNews } from '~/server/newsService';
import { readNewest } from '~/server/pagedPublications';
import { openScreen } from '~/testing/openScreen';
import { t } from '~/translations';
import {
  createReservation,
  editReservation,
  getResourcesListBySearchCriteria,
  readReservationDetails,
} from './Booking/bookingService';
import { generateInitialForm } from './Booking/form/reservationFormRules';
import { toServerId } from './CompaniesDirectory';
import { getCompanyEdit, readCompany, readCompanyWeek } from './CompaniesDirectory/companyForm';
import { deleteEmergencyContact, editCompany, getCompany } from './CompaniesDirectory/directoryService';
import { readContact } from './EmergencyContact/contactRules';
import { saveContact } from './EmergencyContact/emergencyContactService';
import { readEvent as writeEvent } from './Events/eventRecord';
import { getStartValues as getEventValues } from './Events/eventValues';
import { createGuestSaver } from './Guest/forms/guestSaving';
import { readGuest } from './Guest/forms/guestValues';
import { readGuestNow, searchGuests } from './Guest/guestService';
import { getStartValues as getNewsValues, readPost } from './Informations/newsRules';
import { createVisitPlanner } from './VisitorManagement/forms/visitSaving';
import { beginVisit, readVisit } from './VisitorManagement/forms/visitValues';
import { processEvents } from './VisitorManagement/visitOccurrences';
import { changeVisit, readMonthOf, readVisit as readStoredVisit } from './VisitorManagement/visitService';

jest.mock('~/platform/alerts', () => ({ openAlert: jest.fn() }));

const manager = 'manager@brightlane.test';
const press = async (name: string | RegExp) => {
  const buttons = await screen.findAllByRole('button', { name });
  await waitFor(() => expect(buttons.at(-1)).toBeEnabled());
  await fireEvent.press(buttons.at(-1) as never);
};
const type = async (label: string | RegExp, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label), text);

let condoId: string;
beforeEach(async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  await openScreen('profile.interests', {}, manager);
  condoId = getSelectedCondoId() ?? '';
});
const openForm = (form: Parameters<typeof showModal>[0]) => act(() => showModal(form));

const openNews = async () => {
  const values = { ...getNewsValues(undefined, condoId), title: 'Lift', description: 'Stands still', place: 'Hall' };
  const id = await createActuPost(readPost(values, [], condoId));
  const post = await readNews(id);
  await openForm({ screen: 'informations.create', passProps: { post } });
  return {
    field: 'Title',
    change: () => editActuPost(id, readPost({ ...values, place: 'Yard' }, [], condoId)),
    remove: () => deleteActuPost(id),
    save: () => press('Save'),
    read: async () => {
      const { title, location } = (await readNews(id)) ?? {};
      return [title, location];
    },
  };
};

const openEvent = async () => {
  const opening = { userId: Meteor.userId ?? '', condoId, selectedDay: '2099-03-02' };
  const values = { ...getEventValues(undefined, opening), title: 'Choir', description: 'Sing', locate: 'Hall' };
  const home = { condoId, condoIds: [condoId] };
  const id = await createActuPost({ ...writeEvent(values, []), ...home });
  const event = await readEvent(id);
  await openForm({ screen: 'events.addAndEdit', passProps: { event } });
  return {
    field: 'Title',
    change: () => editActuPost(id, { ...writeEvent({ ...values, locate: 'Yard' }, []), ...home }),
    remove: () => deleteActuPost(id),
    save: () => press('Save'),
    read: async () => {
      const { title, location } = (await readEvent(id)) ?? {};
      return [title, location];
    },
  };
};

const openContact = async () => {
  const read = (id: string) =>
    Meteor.readPublication('emergencyContacts', [condoId], () => Meteor.rawCollection('emergencyContact')[id]);
  await read('');
  const contact = await Meteor.readPublication('emergencyContacts', [condoId], () =>
    Meteor.collection('emergencyContact').findOne({ 'condos.id': condoId }),
  );
  if (!contact) throw new Error('There is no contact');
  await openForm({ screen: 'emergencyContact.form', passProps: { contactId: contact._id } });
  return {
    field: /^First name/,
    change: () =>
      saveContact(toServerId(contact._id), { ...readContact(contact), companyName: 'Yard' }, contact.condos),
    remove: () => deleteEmergencyContact(condoId, contact._id),
    save: async () => {
      await press('Next');
      await screen.findByText('Buildings and opening hours');
      await press('Save');
    },
    read: async () => {
      const { firstName, companyName } = (await read(contact._id)) ?? {};
      return [firstName, companyName];
    },
  };
};

const openCompany = async () => {
  const [company] = await readNewest('companiesDirectory', {
    subscription: 'companiesDirectory-feed',
    condoId,
    pageSize: 1,
  });
  if (!company) throw new Error('There is no company');
  await openForm({ screen: 'companiesDirectory.edit', passProps: { contact: company } });
  const edit = getCompanyEdit(company, readCompany(company), readCompanyWeek(company));
  const openingHours = {
    ...edit.openingHours,
    monday: { opened: true, hours: [{ startHour: '06:15', endHour: '23:15' }] },
  };
  return {
    field: /^Industry/,
    change: () => editCompany({ ...edit, openingHours }),
    remove: async () => undefined,
    save: async () => {
      await press('Next');
      await screen.findByText('Opening days');
      await press('Save');
    },
    read: async () => {
      const { sector, openingHours: now } = await getCompany(company._id);
      return [sector, now?.monday?.hours?.[0]?.startHour === '06:15' && 'Yard'];
    },
  };
};

const openGuest = async () => {
  const [guest] = await searchGuests(condoId, 'Ida Berg');
  if (!guest) throw new Error('There is no guest');
  await openForm({ screen: 'guest.form', passProps: { guest, stepCount: 1 } });
  const saveElsewhere = createGuestSaver(condoId, guest);
  const photo = { fileId: 'Yard' };
  return {
    field: /^First name/,
    change: () => saveElsewhere({ ...readGuest(guest), photo }),
    remove: async () => undefined,
    save: () => press('Save'),
    read: async () => {
      const { firstname, avatar } = (await readGuestNow(condoId, guest._id)) ?? {};
      return [firstname, avatar?.fileId];
    },
  };
};

/** The hours and the entrance are the others', the reason is the user's. */
const openVisit = async () => {
  const house = Meteor.collection('condos').findOne({ name: 'Quai Lumière' })?._id ?? '';
  await act(() => void changeToCondo(house));
  const month = dayStringAddMonth(getBuildingDay()).slice(0, 7);
  const visits = await processEvents(await readMonthOf(house, `${month}-01`), month);
  const visit = visits.find(
    ({ visit: planned }) =>
      !planned?.recurrence && !planned?.groupVisitId && planned?.fields?.some(({ value }) => value === 'Quai Rambaud'),
  );
  if (!visit) throw new Error('There is no visit');
  await openForm({
    screen: 'visitorManagement.visitForm',
    passProps: { visitView: visit, visitor: visit.visitor ?? undefined, onDone: () => undefined },
  });
  const user = { _id: Meteor.userId ?? '', profile: Meteor.user.profile };
  const values = beginVisit({ visitView: visit, isSingleVisit: true, selectedDay: '', user, fields: [] });
  const fields = (visit.visit?.fields ?? []).map(({ fieldId, value }) => ({
    fieldId: fieldId ?? '',
    value: value === 'Quai Rambaud' ? 'Cour' : (value ?? ''),
  }));
  const config = { ...readVisit({ ...values, arrivalTime: '06:15', departureTime: '23:15' }), fields };
  return {
    field: /^Motif de la visite/,
    change: () => changeVisit({ visitViewId: visit._id, config, target: 'single' }),
    remove: async () => undefined,
    save: () => press('Save'),
    read: async () => {
      const { visit: now } = (await readStoredVisit(house, visit._id, 'no-cache')) ?? {};
      const has = (answer: string) => now?.fields?.some(({ value }) => value === answer);
      return [has('Mine') && 'Mine', now?.startTime === '06:15' && has('Cour') && 'Yard'];
    },
  };
};

const openBooking = async () => {
  const [room] = (await getResourcesListBySearchCriteria(condoId, { searchText: 'Barge' }, 1)) ?? [];
  const hours = { startDate: new Date(2030, 4, 7, 10), endDate: new Date(2030, 4, 7, 11) };
  const id = `${await createReservation(room?._id ?? '', condoId, generateInitialForm(hours))}`;
  await openForm({ screen: 'reservations.form', passProps: { resourceId: room?._id ?? '', reservationId: id } });
  await press(/^Title/);
  return {
    field: /^Title/,
    change: () => editReservation(id, { ...generateInitialForm(hours), message: 'Yard' }),
    remove: async () => undefined,
    save: () => {
      jest.mocked(openAlert).mockImplementationOnce(({ buttons }) => buttons?.at(-1)?.onPress?.()); // it asks first
      return press('Book');
    },
    read: async () => {
      const { title, message } = (await readReservationDetails('', id))?.reservation ?? {};
      return [title, message];
    },
  };
};

const forms = [
  ['news', openNews],
  ['an event', openEvent],
  ['a useful contact', openContact],
  ['a company', openCompany],
  ['a guest', openGuest],
  ['a booking', openBooking],
  ['a visit', openVisit],
] as const;

test.each(forms)('%s keeps what somebody else has changed since the form opened', async (_, open) => {
  const { field, change, save, read } = await open();
  await type(field, 'Mine');
  await act(change);
  await save();
  await waitFor(() => expect(screen.queryByLabelText(field)).toBeNull());
  expect(await read()).toEqual(['Mine', 'Yard']);
});

test.each(forms.slice(0, 3))('%s gets back what is taken back after a lost answer', async (_, open) => {
  const { field, save, read } = await open();
  const before = await read();
  await type(field, 'Mine');
  const call = Meteor.call.bind(Meteor);
  const calling = jest.spyOn(Meteor, 'call').mockImplementation(async (method, ...args) => {
    const answer = await call(method, ...args);
    // The last of several attempts, as it were.
    if (/edit|submit/i.test(method)) throw Object.assign(new Error('Disconnected'), { isSent: false });
    return answer as never;
  });
  jest.mocked(openAlert).mockClear();
  await save();
  await waitFor(() => expect(openAlert).toHaveBeenCalled());
  calling.mockRestore();
  expect((await read())[0]).toBe('Mine');
  if (screen.queryByText('Buildings and opening hours')) await act(() => popScreen('active'));
  await type(field, `${before[0]}`);
  await save();
  await waitFor(() => expect(screen.queryByLabelText(field)).toBeNull());
  expect(await read()).toEqual(before);
});

test.each(forms.slice(0, 3))('%s is saved although the server doesn’t tell how it is now', async (_, open) => {
  const { field, save, read } = await open();
  await type(field, 'Mine');
  const reading = jest.spyOn(Meteor, 'readPublication').mockReturnValue(new Promise(() => undefined));
  await save();
  await act(() => jest.advanceTimersByTimeAsync(5000));
  await waitFor(() => expect(screen.queryByLabelText(field)).toBeNull());
  reading.mockRestore();
  expect((await read())[0]).toBe('Mine');
});

test.each(forms.slice(0, 3))('who saves %s that is gone is told so, and keeps the text', async (_, open) => {
  const { field, remove, save } = await open();
  await type(field, 'Mine');
  await act(remove);
  await save();
  const message = 'This content has been moved or no longer exists.';
  await waitFor(() => expect(openAlert).toHaveBeenLastCalledWith(expect.objectContaining({ message })));
  expect(screen.getByLabelText(field, { includeHiddenElements: true })).toHaveDisplayValue('Mine');
});

test('a series whose change got no answer keeps its days when it is saved again', async () => {
  const house = Meteor.collection('condos').findOne({ name: 'Quai Lumière' })?._id ?? '';
  await act(() => void changeToCondo(house));
  const month = dayStringAddMonth(getBuildingDay()).slice(0, 7);
  const [day, second, last] = ['10', '11', '15'].map((date) => `${month}-${date}`) as [string, string, string];
  const rule = { frequency: 'DAILY', interval: 1, byweekday: [], byPosInMonth: [], byMonthDay: [] };
  const times = { day, arrivalTime: '09:00', departureTime: '11:00' };
  const recurrence = { ...rule, startDate: day, endDate: last };
  const name = { firstName: 'Otto', lastName: 'Vane', email: 'otto@visitors.test' };
  const { _id, visitor } = await createVisitPlanner()({
    condoId: house,
    config: { ...times, recurrence, possibleHostId: null, fields: [] },
    visitor: { fields: Object.entries(name).map(([fieldId, value]) => ({ fieldId, value })) },
  });
  const days = await processEvents(await readMonthOf(house, day), month);
  const visitView = days.find((view) => view._id === _id && view.date === second);
  const passProps = { visitView, visitor: visitor ?? undefined, isSingleVisit: false, onDone: () => undefined };
  await openForm({ screen: 'visitorManagement.visitForm', passProps });
  const field = /^Motif de la visite/;
  await type(field, 'Mine');

  const { Client } = ApolloClient;
  const mutate = Client.mutate.bind(Client);
  const changing = jest.spyOn(Client, 'mutate').mockImplementationOnce(async (options) => {
    await mutate(options);
    jest.spyOn(Client, 'query').mockRejectedValueOnce(new TypeError('Failed to fetch')); // nor can anybody look
    throw new TypeError('Failed to fetch');
  });
  await press('Save');
  await screen.findByText(t('MAYBE_SENT'));
  expect(changing).toHaveBeenCalledTimes(1);
  await press('Save');
  await waitFor(() => expect(screen.queryByLabelText(field)).toBeNull());
  const planned = (await readMonthOf(house, day)).filter((view) => view.visitor?._id === visitor?._id);
  expect(planned.map(({ visit }) => [visit?.startDate, visit?.endDate])).toEqual([
    [day, day],
    [second, last],
  ]);
});
