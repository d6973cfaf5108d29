import { Cmp, useForm } from '~/components/Form';
import { useField } from '~/components/Form/FormContext';
import { PvTextInputBlock } from '~/components/PvTextInputBlock';
import { useCondo } from '~/core/buildings';
import { readDate } from '~/core/dates';
import { useBriefError } from '~/core/hooks';
import type { ScreenProps } from '~/navigation/types';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';
import { useFormButton } from '~/shell/useFormButton';
import { t } from '~/translations';
import { closeForm } from './closeForm';
import { EditingForm } from './EditingForm';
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
    try {
      await editingService.reportMisconduct({
        language: t('LANG') === 'fr' ? 'fr' : 'en',
        condoId: condoId ?? '',
        subject,
        message,
        date: readDate(new Date()).format('DD/MM/YYYY - HH:mm:ss'),
      });
    } catch (failure) {
      showError(t('ERROR_OCCURED'), errorTime);
      throw failure;
    }
    await closeForm(componentId);
  };

  if (!condoId) return <CondoPicker hideSelectAll dontDismiss />;
  return (
    <EditingForm form={form} error={error} onData={send}>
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
    </EditingForm>
  );
};
export default PvReportMisconduct;
