import type { ReactElement } from 'react';
import type { Observable } from 'rxjs';
import type { Condo } from '~/core/buildings';
import type { PhoneCheck } from '~/core/people/phoneNumber';
import type { DirectoryFields } from '~/server/contactService';
import type {
  ActiveChannels,
  Choice,
  CompanyNames,
  DirectoryEntry,
  EmailCheck,
  PreviewLine,
  UserRights,
} from '../directoryEntries';

/** An entry as it stands in a building, with what is needed to name its company. */
export interface EntryInCondo<Entry> {
  user: Entry;
  condo: Condo;
  companies: CompanyNames;
  companyNames: CompanyNames;
}

interface Viewed<Entry> {
  user: Entry;
  userRights: UserRights;
}

/** What differs between the kinds of entries: the lists and the detail page ask it, whatever the kind. */
export interface DirectoryInfo<Entry> {
  _name(entry: { user: Entry }): string;
  /** What stands under the name on the detail page. */
  _title(entry: EntryInCondo<Entry> & { userProfileAvailable: DirectoryFields }): string | undefined;
  /** The rights that the detail page follows, by the names under which they join `userRights`. */
  _getPermissions(condo: Condo): Record<string, Observable<boolean>>;
  /** Follows the entry of that id, for those who know no more of it. */
  _getUserById(condo: Condo, id: string): { user?: Observable<DirectoryEntry | undefined> };
  /** The menu of the detail page, which has that id. */
  _getActionOptions(entry: Viewed<Entry> & { componentId: string }): { header: string; actionsOptions: Choice[] };
  /** What a row tells under the name. */
  _previewInfo(entry: EntryInCondo<Entry> & { modulesAvailable: DirectoryFields }): PreviewLine[];
  _checkPhone(entry: Viewed<Entry>, withNumbers?: boolean): PhoneCheck;
  _checkEmail(
    entry: Viewed<Entry> & { userProfileAvailable?: DirectoryFields; modulesAvailable?: DirectoryFields },
  ): EmailCheck;
  _checkMessenger(entry: Viewed<Entry>): { canSeeMessenger: boolean };
  /** Through what the viewer can write now. */
  _sendMessageIsActive(entry: Viewed<Entry> & { writeToResident: boolean }): ActiveChannels;
  /** The ways to write, or nothing when it has begun to write at once. */
  _sendMail(entry: { user: Entry; contactIsActive: ActiveChannels }): Choice[] | undefined;
  /** The end of the detail page. */
  _renderFooter(entry: Viewed<Entry>): ReactElement | null;
  _displayAttendance(): boolean;
  _useFavorite(): boolean;
}

/** What holds for a kind that says nothing else. */
export const InitializeInfo: Omit<DirectoryInfo<DirectoryEntry>, '_name'> = {
  _title: () => '',
  _getPermissions: () => ({}),
  _getUserById: () => ({}),
  _getActionOptions: () => ({ header: '', actionsOptions: [] }),
  _previewInfo: () => [],
  _checkPhone: () => ({ mobile: true, landline: true, canSeeMobile: false, canSeeLandline: false }),
  _checkEmail: () => ({}),
  _checkMessenger: () => ({ canSeeMessenger: false }),
  _sendMessageIsActive: () => ({ canSendEmail: false, canSendMessenger: false }),
  _sendMail: () => [],
  _renderFooter: () => null,
  _displayAttendance: () => false,
  _useFavorite: () => false,
};
