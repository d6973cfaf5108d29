import type { VmFieldsFragment } from '~/graphql';
import { t } from '~/translations';
import { formatPhoneNumber, getLanguageByCode } from './visitorTexts';

/** What a field is called: those of the building's own aren't translated. */
export const getFieldLabel = ({ name, isDefault }: VmFieldsFragment) =>
  isDefault && name ? t(`VM__FIELD_${name.toUpperCase()}`) : (name ?? '');

/** What was filled in, or a dash. */
export const getFieldText = ({ fieldType }: VmFieldsFragment, value?: string | null) => {
  if (!value) return '-';
  if (fieldType === 'phone') return formatPhoneNumber(value, '-');
  if (fieldType === 'language') return getLanguageByCode(value);
  if (fieldType === 'boolean') return t(value === 'yes' ? 'YES' : 'NO');
  return value;
};
