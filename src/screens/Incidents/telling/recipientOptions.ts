import { getTextForLang } from '~/core/texts';
import type { RoleInfoFragment } from '~/graphql';
import { t } from '~/translations';

/** A group that can be told of something. */
export interface RecipientOption {
  title: string;
  /** Its code: "intern", "declarer", "all", or "role-" with the id of a role. */
  label: string;
}

export const rolePrefix = 'role-';

type Role = Pick<RoleInfoFragment, '_id' | 'name'>;

/** The groups of a building, with the one who reported the incident where that isn't a manager. */
export const getRecipientOptions = (roles: readonly Role[], hasDeclarer: boolean): RecipientOption[] => [
  { title: t('INTERNALLY_ONLY'), label: 'intern' },
  ...(hasDeclarer ? [{ title: t('DECLARER'), label: 'declarer' }] : []),
  { title: t('ALL_USERS'), label: 'all' },
  ...roles.map((role) => ({
    title: `${t('ALL_USERS_WITH_ROLE')} ${getTextForLang(role.name) ?? ''}`,
    label: `${rolePrefix}${role._id}`,
  })),
];

/** Managers read what is internal, so that they need no message of their own. */
export const showDeclarerMessage = (declarer?: { role?: string }) =>
  declarer !== undefined && declarer.role !== 'manager';
