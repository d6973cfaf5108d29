import { Cmp, useForm } from '~/components/Form';
import { useField } from '~/components/Form/FormContext';
import { FormPage } from '~/components/Form/FormPage';
import { PvTextInputBlock } from '~/components/PvTextInputBlock';
import { useCondo } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { useBriefError } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { tellUnsent } from '~/server/errorText';
import { SendingDoubt } from '~/server/sendOnce';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';
import { useFormButton } from '~/shell/useFormButton';
import { gStyles } from '~/theme';
import { t } from '~/translations';
import { closeForm } from './closeForm';
import { editingService } from './editingService';

const errorTime = 3000;

const MessageField = () => {
  const { value, onChange } = useField({ name: 'message' });
  return (
    <PvTextInputBlock
      required
      label={t('MESSAGE')}
      placeholder={t('MISCONDUCT__MESSAGE_PH')}
      titleScreen={t('MISCONDUCT__MESSAGE_PH')}
      inputTestID="misconduct-message"
      markdownText={value}
      onDone={onChange}
    />
  );
};

/** Reports misconduct in the selected building. */
const PvReportMisconduct = ({ componentId, setButtons }: Pick<ScreenProps, 'componentId' | 'setButtons'>) => {
  const { id: condoId } = useCondo();
  const form = useForm({
    defaultValues: { subject: '', message: '' },
    validate: ({ subject, message }) => (subject && message && condoId ? {} : { root: 'REQUIRED' }),
  });
  const [error, showError] = useBriefError();
  useFormButton(setButtons, form, { value: t('SEND') });

  const send = async ({ subject, message }: { subject: string; message: string }) => {
    await editingService.reportMisconduct({
      language: t('LANG') === 'fr' ? 'fr' : 'en',
      condoId: condoId ?? '',
      subject,
      message,
      date: readDate(new Date()).format('DD/MM/YYYY - HH:mm:ss'),
    });
    await closeForm(componentId);
  };
  const tell = (failure: unknown) =>
    failure instanceof SendingDoubt ? tellUnsent(failure) : showError(t('ERROR_OCCURED'), errorTime);

  if (!condoId) return <CondoPicker hideSelectAll dontDismiss />;
  return (
    <FormPage form={form} error={error} onData={send} onFailure={tell} style={gStyles.ph16}>
      <Cmp.ManagerInput
        required
        multiline
        config={{ name: 'subject' }}
        label={t('MISCONDUCT__SUBJECT')}
        placeholder={t('MISCONDUCT__SUBJECT_PH')}
        maxLength={64}
        returnKeyType="next"
        submitBehavior="blurAndSubmit"
      />
      <MessageField />
    </FormPage>
  );
};
export default PvReportMisconduct;
