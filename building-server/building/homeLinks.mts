/*
 * Builds two tables from a building's condos: the shortcuts chosen for a home screen, and the
 * partner pages that can be opened from it. Both lean on the order in which the condos are listed,
 * since rows are handed out by position. A shortcut points at a partner page by repeating that
 * row's `_id`, which works because `idOf` gives the same id for the same name. `linksFor` reads
 * the second table and narrows it to one condo and one person.
 */
import { type Row, table } from './building.mts';
import { condos } from './condos.mts';
import { idOf } from './ids.mts';
import { asLabels } from './labels.mts';
import type { Asker } from './rights.mts';

export interface Shortcut {
  module: string;
  key?: string;
  color?: string;
}

/**
 * The key of the last entry must stay the same text as the `_id` of the intranet row in
 * `uniqueLinks`. That link is offered in the first condo only, which is also the only one to get
 * this list.
 */
const chosenShortcuts: Shortcut[] = [
  { module: 'reservations', key: 'newBooking_meetingRoom', color: 'avatar-tint-4' },
  { module: 'requestCenter', color: 'avatar-tint-8' },
  { module: 'forum', color: 'avatar-tint-6' },
  { module: 'attendance', color: 'avatar-tint-1' },
  { module: 'stid', color: 'avatar-tint-10' },
  { module: 'timeChef', color: 'avatar-tint-3' },
  { module: 'uniqueLink', key: idOf('link intranet') },
];

/** Where people book on the floor plan. */
const kioskShortcuts: Shortcut[] = [
  { module: 'reservations', key: 'floorMapKiosk', color: 'avatar-tint-4' },
  { module: 'requestCenter', color: 'avatar-tint-8' },
  { module: 'forum', color: 'avatar-tint-6' },
];

/**
 * What a building's managers have put on its home screen; `_id` is the building's. Those of the second took everything
 * away, and of most others nobody has chosen yet.
 */
export const shortcutSets = table<Row & { shortcuts: Shortcut[] }>((building) => {
  // Goes by position: the third condo is skipped. A building with fewer condos leaves the later
  // names undefined, so three condos give two rows, for the first and the second.
  const [first, second, , fourth] = building.list(condos);
  return [
    ...(first ? [{ _id: first._id, shortcuts: chosenShortcuts }] : []),
    ...(second ? [{ _id: second._id, shortcuts: [] }] : []),
    ...(fourth ? [{ _id: fourth._id, shortcuts: kioskShortcuts }] : []),
  ];
});

/** A partner's page that a building offers. */
interface UniqueLink extends Row {
  condos: string[];
  label: string;
  link: string;
  /** The partner: its key, its label, and its label by language under `value-` and the language. */
  service: Record<string, string>;
  isSSO: boolean;
  allowInAppBrowser: boolean;
  /** Not offered for now. */
  isOff?: boolean;
  isManagerOnly?: boolean;
}
const uniqueLinks = table<UniqueLink>((building) => {
  // Ids in the order of the condos. `everywhere.slice(0, 1)` below thus means the first condo, and
  // in a building without condos an empty list, so that the link is offered nowhere.
  const everywhere = building.list(condos).map(({ _id }) => _id);
  const partners = building.addressOf('partners');
  return [
    {
      _id: idOf('link canteen'),
      condos: everywhere,
      label: 'Canteen',
      link: `${partners}/canteen`,
      service: {
        key: 'timeChef',
        label: 'Canteen',
        ...asLabels({ fr: 'Cantine', it: 'Mensa', es: 'Comedor', de: 'Kantine', pt: 'Refeitório' }),
      },
      isSSO: false,
      allowInAppBrowser: false,
    },
    {
      _id: idOf('link laundry'),
      condos: everywhere.slice(0, 1),
      label: 'Dry cleaning',
      link: `${partners}/cleaning`,
      service: {
        key: 'washin',
        label: 'Dry cleaning',
        ...asLabels({ fr: 'Pressing', it: 'Lavanderia', es: 'Tintorería', de: 'Reinigung', pt: 'Lavanderia' }),
      },
      isSSO: false,
      allowInAppBrowser: true,
    },
    {
      _id: idOf('link intranet'),
      condos: everywhere.slice(0, 1),
      label: 'Intranet',
      link: `${partners}/intranet`,
      service: { key: 'mesEspaces', label: 'Intranet', ...asLabels({ fr: 'Intranet', de: 'Intranet' }) },
      isSSO: true,
      allowInAppBrowser: false,
    },
    {
      _id: idOf('link ledger'),
      condos: everywhere,
      label: 'House ledger',
      link: `${partners}/ledger`,
      service: {
        key: 'custom',
        label: 'House ledger',
        ...asLabels({ fr: 'Comptes', it: 'Conti', es: 'Cuentas', de: 'Hausbuch', pt: 'Contas' }),
      },
      isSSO: false,
      allowInAppBrowser: false,
      isManagerOnly: true,
    },
    {
      _id: idOf('link survey'),
      condos: everywhere,
      label: 'Last year’s survey',
      link: `${partners}/survey`,
      service: {
        key: 'survey',
        label: 'Last year’s survey',
        ...asLabels({ fr: 'Enquête', it: 'Sondaggio', es: 'Encuesta', de: 'Umfrage', pt: 'Pesquisa' }),
      },
      isSSO: false,
      allowInAppBrowser: false,
      isOff: true,
    },
  ];
});

/** The links that a building offers to somebody on their phone. */
export const linksFor = ({ building, user }: Asker, condoId: string) =>
  building.list(uniqueLinks).filter(({ condos, isOff, isManagerOnly }) => {
    // Flags that a row leaves out count as false. Where the condo matches, the canteen passes for
    // everybody, the ledger for a manager only, and the survey for nobody, as `isOff` outweighs
    // the role.
    return condos.includes(condoId) && !isOff && (!isManagerOnly || user.role === 'manager');
  });
