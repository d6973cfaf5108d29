import { getMailAddress, getPhoneAddress } from '~/core/people';
import { getPhoneNumber } from '~/core/people/phoneNumber';
import type { CondoDocument, UserDocument } from '~/server/meteor/documents';
import { getNumberedName } from '~/shell/condoPicker/condoEntries';

interface ContactLine {
  image: string;
  text: string;
  /** What a press opens. */
  address?: string;
}

/** How somebody can be reached, and what they tell of themselves; what isn't known is left out. */
export const getContactLines = ({ emails, profile }: Pick<UserDocument, 'emails' | 'profile'>): ContactLine[] => {
  const email = emails?.[0]?.address ?? '';
  const mobile = getPhoneNumber(profile?.tel, profile?.telCode);
  const landline = getPhoneNumber(profile?.tel2, profile?.tel2Code);
  const lines = [
    { image: 'mail', text: email, address: getMailAddress(email) },
    { image: 'mobile', text: mobile, address: getPhoneAddress(mobile) },
    { image: 'phone', text: landline, address: getPhoneAddress(landline) },
    { image: 'tabbarManager', text: profile?.statusToOccupant ?? '' },
  ];
  return lines.filter(({ text }) => text);
};

/** The names of those buildings that this device knows. */
export const getCondoNames = (
  condoIds: readonly string[],
  condos: Readonly<Record<string, CondoDocument | undefined>>,
) =>
  condoIds.flatMap((condoId) => {
    const condo = condos[condoId];
    return condo?.info && condo.name ? getNumberedName(condo) : [];
  });

/** For a list of somebody's buildings that stands open while one after the other is looked at. */
export const getCondoListProps = (condoIds: string[], open: (condoId: string | null) => unknown) => ({
  condoIds,
  hideSelectAll: true,
  dontUpdateState: true,
  dontDismiss: true,
  displayArrow: true,
  simpleCondoSelectId: '', // marks none
  setCondoId: open,
});
