/*
 * Supplies hand-written incident reports as plain data, each worded in English and in French and
 * sorted under a kind, an area and a status. The imports are types alone, so the compiler checks
 * the entries against the picture and area names while nothing else is loaded at run time. The
 * entries carry no date or id: their position in the array is what tells their age, so a new
 * report goes where its age puts it.
 */
import type { Picture } from '../pictures.mts';
import type { IncidentArea } from './incidentOffers.mts';

/**
 * `place` is free wording for the reader and separate from the `area` of the example: the dripping
 * tap has the area `kitchen` and the place “Second floor”.
 */
interface Words {
  title: string;
  text: string;
  place: string;
}

/** What somebody reported, in the languages of the buildings. */
export interface IncidentExample {
  /**
   * The same seven names as the keys of `details` in incidentOffers.mts, but written out here: a
   * kind added there can't be used in an example until it is added here too.
   */
  kind: 'access' | 'cleaning' | 'furniture' | 'heating' | 'lift' | 'light' | 'water';
  /**
   * Follows the keys of `areas`, so renaming one there makes the entries that use it fail to
   * compile.
   */
  area: IncidentArea;
  status: 0 | 1 | 2 | 3;
  /**
   * Left out when there is nothing to show, so whoever reads it has to allow for undefined.
   */
  pictures?: Picture[];
  /**
   * Both languages are required. The French is worded freely: “Only cold water in the showers”
   * becomes “Plus d’eau chaude dans les douches”.
   */
  en: Words;
  fr: Words;
}

/** From the newest. */
export const incidentExamples: IncidentExample[] = [
  {
    kind: 'water',
    area: 'kitchen',
    status: 0,
    en: {
      title: 'Tap drips in the kitchen',
      text: 'One drop a second since this morning. I have put a bowl under it.',
      place: 'Second floor',
    },
    fr: {
      title: 'Le robinet de la cuisine goutte',
      text: 'Une goutte par seconde depuis ce matin. J’ai posé un saladier dessous.',
      place: 'Deuxième étage',
    },
  },
  {
    kind: 'lift',
    area: 'corridor',
    status: 1,
    pictures: ['lift'],
    en: {
      title: 'The lift stops between two floors',
      text: 'It thinks for ten seconds, then goes on. The doors stay closed meanwhile.',
      place: 'Main staircase',
    },
    fr: {
      title: 'L’ascenseur s’arrête entre deux étages',
      text: 'Il réfléchit dix secondes, puis repart. Les portes restent fermées pendant ce temps.',
      place: 'Escalier principal',
    },
  },
  {
    kind: 'light',
    area: 'office',
    status: 1,
    en: {
      title: 'Dark corner in the bike room',
      text: 'Two of four lamps are out, the ones above the stairs.',
      place: 'Basement',
    },
    fr: {
      title: 'Coin sombre dans le local à vélos',
      text: 'Deux lampes sur quatre sont éteintes, celles au-dessus des marches.',
      place: 'Sous-sol',
    },
  },
  {
    kind: 'heating',
    area: 'office',
    status: 2,
    en: {
      title: 'Radiator stays cold',
      text: 'The one by the window. We share a blanket, but it isn’t a long-term plan.',
      place: 'First floor',
    },
    fr: {
      title: 'Radiateur froid',
      text: 'Celui près de la fenêtre. Nous partageons un plaid, ce n’est pas une solution durable.',
      place: 'Premier étage',
    },
  },
  {
    kind: 'access',
    area: 'outside',
    status: 2,
    en: {
      title: 'The yard door doesn’t close by itself',
      text: 'It stays open by a hand’s width, and a blackbird has noticed.',
      place: 'Yard',
    },
    fr: {
      title: 'La porte de la cour ne se referme plus',
      text: 'Elle reste entrouverte, et un merle l’a remarqué.',
      place: 'Cour',
    },
  },
  {
    kind: 'furniture',
    area: 'office',
    status: 2,
    pictures: ['meetingRoom'],
    en: {
      title: 'Wobbly table in the meeting room',
      text: 'The left leg has lost a screw. The screw lies on the window sill.',
      place: 'Ground floor',
    },
    fr: {
      title: 'Table bancale en salle de réunion',
      text: 'Le pied gauche a perdu une vis. Elle est sur le rebord de la fenêtre.',
      place: 'Rez-de-chaussée',
    },
  },
  {
    kind: 'cleaning',
    area: 'corridor',
    status: 3,
    en: {
      title: 'Parcels in front of the emergency exit',
      text: 'Six large ones, since yesterday.',
      place: 'Ground floor',
    },
    fr: {
      title: 'Des colis devant l’issue de secours',
      text: 'Six grands, depuis hier.',
      place: 'Rez-de-chaussée',
    },
  },
  {
    kind: 'water',
    area: 'washroom',
    status: 2,
    en: {
      title: 'Only cold water in the showers',
      text: 'Brave people have tried it. It is only for brave people.',
      place: 'Basement',
    },
    fr: {
      title: 'Plus d’eau chaude dans les douches',
      text: 'Des courageux ont essayé. C’est réservé aux courageux.',
      place: 'Sous-sol',
    },
  },
];
