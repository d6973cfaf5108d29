import type { ComponentProps } from 'react';
import type { FeatureModules } from '~/navigation/registry';
import type { LogoutScreen } from '~/shell/LogoutScreen';
import { Attendance } from './Attendance/module';
import { BuildingMap } from './BuildingMap/module';
import { Circles } from './Circles/module';
import { Ads } from './Classifieds/module';
import { Company } from './CompaniesDirectory/module';
import { BEA } from './Conciergerie/module';
import { DevicePermission } from './DevicePermission/module';
import { Distech } from './Distech/module';
import { EmergencyContacts } from './EmergencyContact/module';
import { Events } from './Events/module';
import { OccupantFeed } from './Feed/module';
import { FloorMap } from './FloorMap/module';
import { Forum } from './Forum/module';
import { GTBDemo } from './GtbDemo/module';
import { Guest } from './Guest/module';
import { Incidents } from './Incidents/module';
import { Information } from './Informations/module';
import { Kesu } from './Kesu/module';
import { Laundry } from './LaundryRoom/module';
import { Lenel } from './Lenel/module';
import { VecosAPI } from './Lockers/module';
import { ManagerPortfolio } from './ManagerList/module';
import { MappedIn } from './MappedIn/module';
import { Marketplace } from './MarketPlace/module';
import { Menu } from './Menu/module';
import { Messenger } from './Messenger/module';
import { MobileKeys } from './MobileKeys/module';
import { Modals } from './Modals/module';
import { MyDay } from './MyDay/module';
import { NotifCenter } from './NotificationCenter/module';
import { Overview } from './Overview/module';
import { PackId } from './PackId/module';
import { Parking } from './Parking/module';
import {
  Alfred,
  Ambrine,
  B2ebike,
  DeepLink,
  Felice,
  Foodles,
  SamlIntegration,
  Sezaam,
  TodoTodayCommu,
  TodoTodayConcierge,
  UniqueLink,
  Yammer,
  Zendesk,
  Zenpark,
} from './PartnerLinks/module';
import { Profile } from './Profile/module';
import { QrCode } from './QrCode/module';
import { Remote } from './Remote/module';
import { RequestCenter } from './RequestCenter/module';
import { Reservation } from './Reservations/module';
import { RieCommon, RieExalt, RieSerenest, RieSoHappy, RieTimeCheff } from './Restaurants/module';
import { SaltoKS } from './SaltoKS/module';
import { SchneiderBms } from './SchneiderBms/module';
import { Screens } from './Screens/module';
import { SeosHid } from './SeosHid/module';
import { SignIn } from './SignIn/module';
import { Stid } from './Stid/module';
import { TCG } from './TcgGym/module';
import { Trombi } from './Trombi/module';
import { UsefulDoc } from './UsefulDocuments/module';
import { VeveviD } from './Vevevid/module';
import { VisitorManagement } from './VisitorManagement/module';
import { Wallet } from './Wallet/module';
import { Wellness } from './Wellness/module';

/**
 * The feature modules by name. Where two claim the same link or module key, the later one holds it, so the order
 * matters.
 */
const table = {
  Ads,
  Alfred,
  Attendance,
  B2ebike,
  BEA,
  BuildingMap,
  Circles,
  Company,
  DeepLink,
  DevicePermission,
  Distech,
  EmergencyContacts,
  Events,
  Felice,
  Kesu,
  FloorMap,
  Foodles,
  Forum,
  GTBDemo,
  Ambrine,
  Guest,
  SignIn,
  Incidents,
  Information,
  Laundry,
  Lenel,
  ManagerPortfolio,
  MappedIn,
  Marketplace,
  Menu,
  Messenger,
  MobileKeys,
  Modals,
  MyDay,
  NotifCenter,
  OccupantFeed,
  Overview,
  PackId,
  Parking,
  Profile,
  QrCode,
  Remote,
  RequestCenter,
  Reservation,
  RieCommon,
  RieExalt,
  RieSerenest,
  RieSoHappy,
  RieTimeCheff,
  SaltoKS,
  SamlIntegration,
  SchneiderBms,
  Screens,
  SeosHid,
  Sezaam,
  Stid,
  TCG,
  TodoTodayCommu,
  TodoTodayConcierge,
  Trombi,
  UniqueLink,
  UsefulDoc,
  VecosAPI,
  VisitorManagement,
  Wallet,
  VeveviD,
  Wellness,
  Yammer,
  Zendesk,
  Zenpark,
} satisfies FeatureModules;

export const modules: FeatureModules = table;

type Table = typeof table;

/** A screen's own properties, from its loader. One that isn't built yet takes any. */
type OwnProperties<Config> = Config extends { load: () => Promise<infer Loaded> }
  ? Loaded extends { default: (props: infer Props) => void }
    ? Partial<Props> & { onDone?: unknown }
    : Record<string, unknown>
  : Record<string, unknown>;

type Registration<Module extends string, Key extends string, Config> =
  | { id: `${Module}.${Key}`; config: Config }
  | (Config extends { regularScreen: true } ? { id: `${Module}.regular${Key}`; config: Config } : never);

/** A descriptor whose own key or whose screens' keys are any text registers nothing here, rather than everything. */
type RegistrationsOf<Descriptor> = Descriptor extends { module: infer Module extends string; screens: infer Configs }
  ? string extends Module | keyof Configs
    ? never
    : { [Key in keyof Configs & string]: Registration<Module, Key, Configs[Key]> }[keyof Configs & string]
  : never;

type Registrations = RegistrationsOf<Table[keyof Table]>;

type AllScreens = { [One in Registrations as One['id']]: OwnProperties<One['config']> } & {
  logout: Partial<ComponentProps<typeof LogoutScreen>>;
};

declare module '~/navigation/operations' {
  interface Registered {
    screens: AllScreens;
  }
}
