import type { NewGuestFragment, NewVisitFragment } from '~/graphql';
import { dismissModal, showActionModal } from '~/navigation/operations';
import { AttachmentService, fileListIsValid, type PickedFile, type StoredEntry } from '~/server/attachments';
import { wx } from '~/theme';
import { t } from '~/translations';

export const filterOptions = (['upcoming', 'checkedIn', 'notShown', 'checkedOut'] as const).map((value) => ({
  label: t(`GUEST__VISIT_STATUS_${value.toUpperCase()}`),
  value,
}));
export const filterOptionAll = { label: t('GUEST__STATUS_ALL'), value: 'all' as const };

/** Of a row that tells a fact. */
export const ITEM_HEIGHT = wx(50);

type Named = Pick<NewGuestFragment, 'firstname' | 'lastname' | 'deletedAt'> | null | undefined;

/** Nothing is known any more of a guest who was deleted. Their visits remain, and nobody can change them. */
export const isDeleted = (guest: Named) => !guest || guest.deletedAt != null;
export const getGuestName = (guest: Named) =>
  isDeleted(guest) ? t('ANONYMOUS') : `${guest?.firstname ?? ''} ${guest?.lastname ?? ''}`;

/** What the form of a guest (`guest.form`) takes. */
export interface GuestFormProps {
  /** The guest who is changed or invited again; none for a new one. */
  guest?: NewGuestFragment;
  visit?: NewVisitFragment;
  /** The guest alone; then the visit; then its documents. An invitation finds out what the building needs. */
  stepCount?: number;
}

/** What the form of a visit (`guest.formDuration`) takes. */
export interface VisitFormProps {
  guestId?: string;
  visit?: NewVisitFragment;
  stepCount: number;
  /** A change is for this day alone, or also for those that follow. */
  isSingleVisit?: boolean;
}

/** Whoever names a guest may have chosen one in a list, which closes. The answer comes once the form has one. */
export const openGuestForm = async (passProps: GuestFormProps = {}) => {
  if (passProps.guest) await dismissModal();
  return showActionModal({ screen: 'guest.form', passProps }).result;
};

/** Invites somebody new, or a guest once more. */
export const inviteGuest = (guest?: NewGuestFragment) => openGuestForm({ guest });

export const openVisitForm = async <Result>(
  guest: NewGuestFragment | undefined,
  form: Omit<VisitFormProps, 'guestId' | 'stepCount'>,
) => {
  if (guest) await dismissModal();
  const passProps = { ...form, guestId: guest?._id, stepCount: 1 };
  return showActionModal<Result>({ screen: 'guest.formDuration', passProps }).result;
};

/** The id of a guest's photo, which is stored first if it was just picked. */
export const uploadAvatar = async (file?: PickedFile | StoredEntry | null) => {
  if (!file || !fileListIsValid([file])) return undefined;
  if ('fileId' in file && file.fileId) return file.fileId;
  return AttachmentService.uploadSingleFile('user', file as PickedFile);
};
