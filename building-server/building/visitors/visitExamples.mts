import type { Building } from '../building.mts';
import { dayAfter, isWeekend } from '../days.mts';
import { chanceOf } from '../ids.mts';
import { peopleIn, toPlain } from '../people.mts';
import { createSchedule, daysOf, type Schedule, type Times, weeklyFrom, withoutDay } from '../schedules.mts';

// Who comes to see the people of a building, and when. Both books of visitors are filled from it.

/** With their companies, but for those who come on their own account. */
const names = `Nadia Rahman, Lodestar Legal; Oskar Lind, Lind & Löwe; Chiara Moretti, Studio Moretti; Kenji Mori;
  Marta Jankowska, Studio Moretti; Tobias Engel, Engel Lifts; Zoé Châtelain, Atelier du Confluent; Imani Otieno;
  Rosalind Achterberg, Harbour Audit; Björn Åkesson, Åkesson Plants; Lena Fuchs, Fuchs Catering; Pavel Dvořák, Clearwater;
  Salomé Vasseur, Vasseur Traduction; Arjun Mehta, Lodestar Legal; Beth Cartwright; Cédric N’Guessan, Atelier du Confluent;
  Dagny Halvorsen, Fjordlys; Eoin Breathnach, Harbour Audit; Filipa Andrade; Gustav Ek, Lind & Löwe; Harriet Boyle;
  Ilse Vermeulen, Polder Print; Jonas Weiss, Engel Lifts; Kateřina Svobodová; Lorenzo Gallo, Studio Moretti;
  Ida Berg, Berg & Daughters; Malik Traoré, Studio Sahel; Hanna Wójcik; Mei-Ling Tan, Tan Textiles; Nils Holm, Fjordlys;
  Orla Keane; Petra Novak, Clearwater; Quinn Abbott, Abbott Signs; Ramón Peña, Peña Café; Sigrid Dahl, Fjordlys;
  Thandiwe Nkosi, Studio Sahel; Umberto Sala; Vera Lindgren, Berg & Daughters; Wim de Boer, Polder Print; Xenia Markou;
  Yusuf Demir, Demir Rugs; Zuzana Králová; Alasdair Munro, Abbott Signs; Brigitte Faure, Vasseur Traduction;
  Carlos Iglesias, Peña Café; Delphine Roy; Emre Kaya, Demir Rugs; Fiona Gilchrist, Harbour Audit; Georg Baumann;
  Hélène Caron, Atelier du Confluent; Iván Soto; Judith Okafor, Lodestar Legal`;

const languages = ['en', 'en', 'fr', 'de', 'en', 'it', 'es'];

/** The people of a book. Their telephone numbers are ones that nobody has. */
export const outsiders = names.split(/;\s*/).map((entry, place) => {
  const [name = '', company = null] = entry.split(/,\s*/);
  const [firstname = '', ...lastname] = name.split(' ');
  return {
    firstname,
    lastname: lastname.join(' '),
    company,
    email: `${toPlain(name).replace(/[^a-z]+/g, '.')}@visitors.test`,
    countryCode: place % 2 ? '49' : '46',
    dialNumber: `${place % 2 ? 17604069000 + place : 701740605 + place}`,
    language: languages[place % languages.length] ?? 'en',
  };
});

/** Those whom outsiders visit, from the one who can sign in. */
export const hostsIn = (building: Building, condoId: string) =>
  peopleIn(building, condoId)
    .filter(({ role }) => role === 'occupant')
    .slice(0, 8)
    .map(({ _id }) => _id);

/** Whom somebody comes to see: every third one the host who can sign in. */
export const pickHost = (hosts: string[], place: number) => hosts[place % 3 ? place % hosts.length : 0] ?? '';

const startOfMonth = (day: string, months: number) => {
  const start = new Date(`${day.slice(0, 7)}-01`);
  start.setUTCMonth(start.getUTCMonth() + months);
  return start.toISOString().slice(0, 10);
};

const at = (day: string, arrivalTime: string, departureTime: string) =>
  createSchedule({ day, arrivalTime, departureTime });

const untilMonday = (day: string) => (8 - new Date(day).getUTCDay()) % 7 || 7;

/** Twice a week for a quarter, but for one day. */
const twiceWeekly = (day: string) => {
  const startDate = dayAfter(day, untilMonday(day) - 21);
  const recurrence = { ...weeklyFrom(startDate, 88), byweekday: [2, 4] };
  const times = createSchedule({ day: startDate, arrivalTime: '08:15', departureTime: '09:45', recurrence });
  return withoutDay(times, daysOf(times)[7] ?? '') ?? times;
};

/** These come together, on the day after today. */
export const isInGroup = (place: number) => place >= 2 && place <= 4;

/** What the first people of a book are there to show. */
const occasions: ((today: string) => Times)[] = [
  (today) => at(today, '14:00', '15:00'),
  (today) => {
    const day = dayAfter(today, -20);
    const recurrence = weeklyFrom(day, 77);
    return createSchedule({ day, arrivalTime: '14:00', departureTime: '15:00', recurrence });
  },
  ...Array.from({ length: 3 }, () => (today: string) => at(dayAfter(today, 1), '10:30', '12:00')),
  (today) => at(today, '16:00', '17:00'),
  (today) => at(today, '09:15', '10:00'),
  (today) => at(startOfMonth(today, 1), '09:00', '10:30'),
  (today) => {
    const day = startOfMonth(today, -1);
    const recurrence = { ...weeklyFrom(day, 240), frequency: 'MONTHLY', byweekday: [], byMonthDay: [1] };
    return createSchedule({ day, arrivalTime: '11:00', departureTime: '12:00', recurrence });
  },
  (today) => at(startOfMonth(today, 0), '15:00', '15:45'),
  (today) => {
    const day = dayAfter(today, untilMonday(today));
    const recurrence = { ...weeklyFrom(day, 11), frequency: 'DAILY', byweekday: [1, 2, 3, 4, 5] };
    return createSchedule({ day, arrivalTime: '07:30', departureTime: '09:00', recurrence });
  },
  twiceWeekly,
];

const onWorkday = (day: string) => (isWeekend(day) ? dayAfter(day, 2) : day);

const writeTime = (minutes: number) => new Date(minutes * 60_000).toISOString().slice(11, 16);

const comeOnce = (today: string, days: number, place: number) => {
  const arrival = 8 * 60 + 15 * ((place * 11) % 32);
  const departure = arrival + 30 + 15 * (place % 5);
  return at(onWorkday(dayAfter(today, days)), writeTime(arrival), writeTime(departure));
};

/** Visits from some weeks ago to two months ahead. Every third person has been there before. */
export const planVisits = (place: number, today: string): Times[] => [
  occasions[place]?.(today) ?? comeOnce(today, ((place * 7) % 85) - 24, place),
  ...(place % 3 === 0 ? [comeOnce(today, -30 - (place % 20), place + 1)] : []),
];

/** What was noted on the days that are over: most people have come and left. */
export const notePastDays = (visit: Schedule, today: string) =>
  daysOf(visit)
    .filter((day) => day < today)
    .map((day) => {
      const chance = chanceOf(`${visit._id} ${day}`);
      return { day, status: chance < 0.75 ? 'checkedOut' : chance < 0.88 ? 'checkedIn' : 'notShown' };
    });
