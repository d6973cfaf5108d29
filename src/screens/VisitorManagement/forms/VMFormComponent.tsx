import { StyleSheet } from 'react-native';
import { Cmp } from '~/components/Form';
import { FieldGroup } from '~/components/Form/FieldGroup';
import { useCondo } from '~/core/buildings';
import { defaultLanguagesSimple } from '~/core/people';
import { toWord } from '~/core/texts';
import type { VmFieldsFragment } from '~/graphql';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getFieldLabel } from '../fieldTexts';
import { getDefaultLang } from '../visitorTexts';

interface VMFormComponentProps {
  fieldsFromConfig: VmFieldsFragment;
  /** Its place in the form's `fields`. */
  index: number;
}

const getLanguages = (ownLanguage: string) =>
  defaultLanguagesSimple.map((language) =>
    language._id === ownLanguage
      ? { ...language, label: `${language.label} (${toWord(t('VM__DEFAULT_LANG'))})` }
      : language,
  );

/** A field that the building asks for, as its type needs it. */
export const VMFormComponent = ({ fieldsFromConfig: field, index }: VMFormComponentProps) => {
  const { info } = useCondo();
  const label = getFieldLabel(field);
  const required = Boolean(field.isMandatory);
  const config = { name: `fields.${index}.value` };
  switch (field.fieldType) {
    case 'text':
      return <Cmp.ManagerInput config={config} label={label} required={required} containerStyle={gStyles.mh16} />;
    case 'email':
      return (
        <Cmp.ManagerInput
          config={config}
          label={t('EMAIL')}
          required={required}
          keyboardType="email-address"
          autoCapitalize="none"
          containerStyle={gStyles.mh16}
        />
      );
    case 'phone':
      return (
        <Cmp.PhoneInput config={config} label={t('MOBILEPHONE')} required={required} containerStyle={gStyles.mh16} />
      );
    case 'select':
      return (
        <FieldGroup>
          <Cmp.BottomSelect
            config={config}
            modalTitle={label}
            placeholder={t('SELECT')}
            required={required}
            isChevronEnabled
            options={field.values?.map((value) => ({ label: value, value }))}
            style={styles.select}
          />
        </FieldGroup>
      );
    case 'boolean':
      return (
        <FieldGroup>
          <Cmp.Switch config={{ name: `fields.${index}._checked` }} title={label} isRequired={required} />
        </FieldGroup>
      );
    case 'language':
      return (
        <FieldGroup>
          <Cmp.SelectArrow
            config={config}
            label={t('VM__FIELD_LANGUAGE')}
            required={required}
            options={getLanguages(getDefaultLang(info?.countryIso))}
            style={styles.language}
          />
        </FieldGroup>
      );
    default:
      return null;
  }
};

const styles = StyleSheet.create({
  select: { paddingLeft: wx(16), paddingRight: wx(8) },
  // Without lines of its own, and with its arrow under those of the other rows.
  language: { borderTopWidth: 0, borderBottomWidth: 0, marginRight: wx(-8) },
});
