import { type Row, table } from './building.mts';
import { condos } from './condos.mts';
import { idOf } from './ids.mts';

export interface Shortcut {
  module: string;
  key?: string;
  color?: string;
}
/** What a building's managers have put on its home screen; `_id` is the building's. */
export const shortcutSets = table<Row & { shortcuts: Shortcut[] }>((building) =>
  building
    .list(condos)
    .slice(0, 1)
    .map(({ _id }) => ({
      _id,
      shortcuts: [
        { module: 'reservations', key: 'newBooking_meetingRoom' },
        { module: 'requestCenter' },
        { module: 'forum' },
        { module: 'attendance' },
        { module: 'uniqueLink', key: 'timeChef' },
      ],
    })),
);

/** A partner's page that a building offers. */
export interface UniqueLink extends Row {
  condos: string[];
  label: string;
  link: string;
  /** The partner: its key, its label, and its label by language under `value-` and the language. */
  service: Record<string, string>;
  isSSO: boolean;
  allowInAppBrowser: boolean;
}
export const uniqueLinks = table<UniqueLink>((building) => {
  const everywhere = building.list(condos).map(({ _id }) => _id);
  return [
    {
      _id: idOf('link canteen'),
      condos: everywhere,
      label: 'Canteen',
      link: 'https://canteen.brightlane.test/today',
      service: { key: 'timeChef', label: 'Canteen', 'value-fr': 'Cantine', 'value-de': 'Kantine' },
      isSSO: false,
      allowInAppBrowser: false,
    },
    {
      _id: idOf('link laundry'),
      condos: everywhere.slice(0, 1),
      label: 'Dry cleaning',
      link: 'https://cleaning.brightlane.test',
      service: { key: 'washin', label: 'Dry cleaning', 'value-fr': 'Pressing', 'value-de': 'Reinigung' },
      isSSO: false,
      allowInAppBrowser: true,
    },
  ];
});
