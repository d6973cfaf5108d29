import { useState } from 'react';
import { t } from '~/translations';
import { AttachmentFileUpload } from '../AttachmentFileUpload';
import { PvErrorBox } from '../PvErrorBox';
import { type FieldConfig, useField } from './FormContext';

interface FilesFieldProps {
  config: FieldConfig;
  /** Under which the files are stored. */
  section: string;
  /** The form tells elsewhere what is wrong with them. */
  hidesError?: boolean;
}

/** The photos and films of a post. Not a member of `Cmp`, which forms without files load as well. */
export const FilesField = ({ config, section, hidesError }: FilesFieldProps) => {
  const { value, error, onChange } = useField(config);
  const [stored] = useState(value);
  return (
    <>
      {!hidesError && <PvErrorBox text={error} />}
      <AttachmentFileUpload
        multi
        section={section}
        label={t('ADD_PHOTO')}
        attachments={stored}
        onSelect={(_, chosen) => onChange(chosen)}
      />
    </>
  );
};
