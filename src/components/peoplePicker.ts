import type { ReactElement } from 'react';
import type { UserDocument } from '~/server/meteor/documents';

/** Stands above the people: somebody, or by its label something else, such as all managers of the building. */
export interface PeopleEntry extends Partial<UserDocument> {
  label?: string;
  /** What it is chosen as; its label without one. */
  code?: string;
  /** Choosing it clears every other choice. */
  exclusive?: boolean;
  /** Of one group, one entry can be chosen. */
  group?: string;
  /** What the done button says while it is chosen. */
  nextButtonText?: string;
}

export interface PeopleSection {
  title?: string;
  /** Without entries, the title stands above the people. */
  data?: readonly PeopleEntry[];
}

/** What the screen "modal.addPeople" can be asked for. */
export interface PeoplePickerProps {
  condoId?: string | null;
  /** Which people the server lists, such as "messenger" or "reservation". */
  type?: string;
  filterCriteria?: { companyId?: string; excludedUsers?: readonly string[] };
  /** Chosen at first; the screen is done once the choice differs. */
  selectedUsers?: readonly string[] | null;
  /** Those who already take part: they show at the top and can't be chosen. */
  participants?: readonly string[];
  onlyOne?: boolean;
  /** Leaves out the user. */
  hideMe?: boolean;
  prependItems?: readonly PeopleSection[];
  doneText?: string;
  /** Never done without anybody. */
  requiredParticipant?: boolean;
  /** Receives the chosen in the order of the choice; an entry comes as its code alone. False keeps the screen open. */
  onDone?: (people: UserDocument[]) => unknown;
  /** For a screen that was pushed instead of shown as a modal. */
  isScreen?: boolean;
  /** What shows when there is nobody to choose. */
  renderNoData?: () => ReactElement | null;
  title?: string;
  navSubTitle?: string;
}
