import { getCodeOfCountry } from '~/components/PvPhoneInput/phoneRules';
import { isValidEmail } from '~/core/texts';
import type { VmFieldsFragment } from '~/graphql';
import { getDefaultLang } from '../visitorTexts';

/** What is typed into one of the fields that a building asks for. */
export interface VmFieldValue {
  fieldId: string;
  /** null once a choice has been taken back. */
  value?: string | null;
  /** Of a field that is answered with yes or no. */
  _checked?: boolean;
}
type StoredValues = readonly { fieldId: string | null; value: string | null }[] | null | undefined;

/** The dialling code and the number: "33~612345678". */
const phone = /^\d*~\d+$/;

/** Others may have stored a number as people write it: "+33~6 12 34 56 78". */
const readPhone = (known?: string | null) => known?.replace(/[^\d~]/g, '').match(phone)?.[0];

/** Where a telephone number is missing, its field shows the building's dialling code: nobody has typed that. */
export const getShownFields = (fields: readonly VmFieldsFragment[] | null, countryIso?: string) => {
  const code = `${getCodeOfCountry(countryIso).replace('+', '')}~`;
  return (fields ?? [])
    .filter(({ isEnabled }) => isEnabled)
    .map((field) => (field.fieldType === 'phone' ? { ...field, defaultValue: field.defaultValue || code } : field));
};

/** The values with which a form begins, in the order of its fields. */
export const cfDefaultValues = (
  fields: readonly VmFieldsFragment[],
  countryIso?: string | null,
  stored?: StoredValues,
): VmFieldValue[] =>
  fields.map(({ _id: fieldId, fieldType, defaultValue }) => {
    const known = stored?.find((one) => one.fieldId === fieldId)?.value;
    switch (fieldType) {
      case 'boolean':
        return { fieldId, value: known || 'no', _checked: known === 'yes' };
      case 'language':
        return { fieldId, value: known || defaultValue || getDefaultLang(countryIso) };
      case 'phone': // without a value, it begins with the building's dialling code
        return { fieldId, value: readPhone(known) || defaultValue || undefined };
      default:
        return { fieldId, value: known ?? defaultValue ?? '' }; // what was emptied stays so
    }
  });

/** The values as they are sent. */
export const readFields = (values: readonly VmFieldValue[]) =>
  values.map(({ fieldId, value, _checked }) => {
    const text = value?.trim() ?? '';
    if (_checked !== undefined) return { fieldId, value: _checked ? 'yes' : 'no' };
    return { fieldId, value: fieldId === 'phone' && !phone.test(text) ? '' : text };
  });

const isWrong = ({ fieldType, isMandatory }: VmFieldsFragment, value: string) => {
  if (isMandatory && !value) return true;
  if (fieldType === 'email') return !isValidEmail(value);
  return fieldType === 'phone' && !phone.test(value) && Boolean(isMandatory || value.split('~')[1]);
};

/** The fields that stop a form with `fields`. They are marked, without a text. */
export const validateFields = (values: readonly VmFieldValue[], fields: readonly VmFieldsFragment[]) => {
  const sent = readFields(values);
  const wrong = fields.flatMap((field, place) => (isWrong(field, sent[place]?.value ?? '') ? [place] : []));
  return Object.fromEntries(wrong.map((place) => [`fields.${place}.value`, '']));
};
