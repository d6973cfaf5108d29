import { type ComponentProps, useState } from 'react';
import { StyleSheet } from 'react-native';
import { AttachmentFileUpload } from '~/components/AttachmentFileUpload';
import { PvManagerInput } from '~/components/PvManagerInput';
import { PvPicker } from '~/components/PvPicker';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { IncidentForm } from '../incidentFormData';
import { isFilled } from '../incidentFormHelpers';

interface FieldProps {
  form: IncidentForm;
}

interface TextFieldProps extends FieldProps {
  name: 'location' | 'title' | 'message';
  label: string;
  placeholder: string;
  maxLength?: number;
}

const TextField = ({ form, name, ...input }: TextFieldProps) => {
  const value = form[name];
  return (
    <PvManagerInput
      {...input}
      required
      multiline
      value={value ?? ''}
      isValid={value === undefined || isFilled(value)}
      onChangeText={(text) => form.setFormObject({ [name]: text })}
    />
  );
};

export const LocationField = ({ form }: FieldProps) => (
  <TextField
    form={form}
    name="location"
    label={t('LOCATION')}
    placeholder={t('INCIDENT__LOCATION_PH')}
    maxLength={75}
  />
);

export const TitleField = ({ form }: FieldProps) => (
  <TextField
    form={form}
    name="title"
    label={t('SHORT_DESCRIPTION')}
    placeholder={t('PROBLEM_PLACEHOLDER')}
    maxLength={50}
  />
);

export const MessageField = ({ form }: FieldProps) => (
  <TextField form={form} name="message" label={t('PROBLEMS_DETAILS')} placeholder={t('YOUR_MESSAGE')} />
);

export const FilesField = ({ form }: FieldProps) => {
  const [former] = useState(form.files);
  return (
    <AttachmentFileUpload
      multi
      section="incident"
      label={t('ADD_PHOTO')}
      attachments={former}
      onSelect={(_, files) => form.setFormObject({ files })}
    />
  );
};

/** A choice from a longer list. */
export const ListField = (props: ComponentProps<typeof PvPicker<string>>) => (
  <PvPicker required closeOnSelect textStyle={gStyles.text.regular14} containerStyle={styles.list} {...props} />
);

const styles = StyleSheet.create({ list: { marginHorizontal: -wx(16) } }); // it has a margin of its own
