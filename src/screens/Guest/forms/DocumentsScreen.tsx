import { type RefObject, useEffect, useState } from 'react';
import { useFormState } from 'react-hook-form';
import { View } from 'react-native';
import { AttachmentFileUpload } from '~/components/AttachmentFileUpload';
import { Cmp, useForm } from '~/components/Form';
import { FieldGroup } from '~/components/Form/FieldGroup';
import { useField } from '~/components/Form/FormContext';
import { FormPage } from '~/components/Form/FormPage';
import { Loaded } from '~/components/Loaded';
import { PvButton } from '~/components/PvButton';
import { PvHeader } from '~/components/PvHeader';
import { useCondo, useUser } from '~/core/buildings';
import { type GuestSettingsDocumentFragment, useGetGuestSettingsQuery } from '~/graphql';
import { popScreen } from '~/navigation/operations';
import { type PickedFile, storeFiles } from '~/server/attachments';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import type { DocumentValues, InvitationDraft } from './invitationDraft';
import { StepButtons } from './StepButtons';

const OwnFiles = () => {
  const { value, onChange } = useField({ name: 'files' });
  const [chosenBefore] = useState(value);
  return (
    <View style={gStyles.mh16}>
      <AttachmentFileUpload
        multi
        mediaType="photo"
        label={t('GUEST__FORM_DOCUMENT_OTHER_DOC')}
        attachments={chosenBefore}
        onSelect={(_, files) => onChange(files)}
      />
    </View>
  );
};

interface DocumentsScreenProps {
  draft: RefObject<InvitationDraft>;
  /** Sends the visit with the ids of these files, and tells when that fails. */
  submitVisit: (documents: string[]) => Promise<void>;
}
type Papers = readonly GuestSettingsDocumentFragment[];

const DocumentsPage = ({ draft, submitVisit, papers }: DocumentsScreenProps & { papers: Papers }) => {
  const condoId = useCondo().id;
  const { _id: userId } = useUser();
  const form = useForm<DocumentValues>({
    defaultValues: draft.current.documents ?? { files: [], isSent: papers.map(({ mandatory }) => Boolean(mandatory)) },
  });
  const { isSubmitting } = useFormState({ control: form.control });
  useEffect(
    () => () => {
      draft.current.documents = form.getValues();
    },
    [draft, form],
  );

  const submit = async ({ files, isSent }: DocumentValues) => {
    const stored = await storeFiles('documents', files as PickedFile[], { condoId, userId });
    const chosen = papers.filter(({ mandatory }, place) => mandatory || isSent[place]);
    const ids = [...stored, ...chosen.map(({ attachment }) => attachment?.fileId)];
    await submitVisit(ids.filter((id) => typeof id === 'string'));
  };
  return (
    <FormPage
      form={form}
      onData={submit}
      button={
        <StepButtons>
          <PvButton borderFlat title={t('PREV')} disabled={isSubmitting} onPress={() => void popScreen('active')} />
          <Cmp.Button type="submit" isLoading={isSubmitting} title={t('GUEST__FORM_SUBMIT_GUEST')} />
        </StepButtons>
      }
    >
      {papers.length > 0 && (
        <>
          <PvHeader title={t('GUEST__FORM_DOCUMENT_SENT_TITLE')} />
          <FieldGroup>
            {papers.map(({ name, mandatory }, place) => (
              <Cmp.Switch
                key={name}
                config={{ name: `isSent.${place}` }}
                title={name ?? ''}
                disabled={mandatory ?? false}
              />
            ))}
          </FieldGroup>
        </>
      )}
      <OwnFiles />
    </FormPage>
  );
};

/** What a guest is sent: the building's documents, and others. The last step of an invitation. */
const DocumentsScreen = (props: DocumentsScreenProps) => {
  const settings = useGetGuestSettingsQuery({ variables: { condoId: useCondo().id ?? '' } });
  return (
    <Loaded from={settings}>
      {({ query }) => <DocumentsPage {...props} papers={(query?.documents ?? []).filter((paper) => paper !== null)} />}
    </Loaded>
  );
};
export default DocumentsScreen;
