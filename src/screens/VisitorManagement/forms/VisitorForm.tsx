import { useEffect, useRef, useState } from 'react';
import { useFormState } from 'react-hook-form';
import { Cmp, useForm } from '~/components/Form';
import { FormPage } from '~/components/Form/FormPage';
import { useCondo } from '~/core/buildings';
import { createListMerger } from '~/core/values/merge';
import type { VmVisitorFragment } from '~/graphql';
import { dismissModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { tellFailure } from '~/server/errorText';
import { readNow } from '~/server/othersChanges';
import { t } from '~/translations';
import { useVMContext } from '../context/VMContext';
import { changeVisitor, readVisitor } from '../visitService';
import { cfDefaultValues, getShownFields, readFields, type VmFieldValue, validateFields } from './fieldValues';
import { VMFormComponent } from './VMFormComponent';
import type { VisitDraft } from './visitSaving';

/** A visitor as the form gives one back. */
export interface VisitorFormValues {
  visitorId?: string;
  fields: { fieldId: string; value: string }[];
}

interface VisitorFormProps extends Pick<ScreenProps, 'componentId' | 'setNavTitle' | 'push'> {
  /** Who is changed; without one, somebody new is to come, and their visit follows. */
  visitor?: Pick<VmVisitorFragment, '_id' | 'fields'>;
  /** The change is sent later, with the visit from whose form it comes. */
  isSentWithVisit?: boolean;
  /** Hears of a change once it was accepted, and the form has closed. */
  onDone?: (visitor: VisitorFormValues) => unknown;
}

/** What the building wants to know of a visitor. */
const VisitorForm = ({ visitor, isSentWithVisit, onDone, componentId, setNavTitle, push }: VisitorFormProps) => {
  const { id: condoId, info } = useCondo();
  const fields = getShownFields(useVMContext().config.visitorFields, info?.countryIso);
  const begin = (from?: Pick<VmVisitorFragment, 'fields'>) => cfDefaultValues(fields, info?.countryIso, from?.fields);
  const [opened] = useState(() => begin(visitor));
  const [merge] = useState(() => createListMerger(readFields(opened), ({ fieldId }) => fieldId));
  const form = useForm<{ fields: VmFieldValue[] }>({
    defaultValues: { fields: opened },
    validate: (values) => validateFields(values.fields, fields),
  });
  const { isSubmitting } = useFormState({ control: form.control });
  const isNew = !visitor;
  useEffect(() => {
    if (isNew) setNavTitle(t('VM__VISITOR_PROFILE'));
  }, [isNew, setNavTitle]);

  // Whoever comes back to correct the visitor finds the visit as it was.
  const visitDraft = useRef<VisitDraft>({});
  const planVisit = () =>
    push({
      screen: 'visitorManagement.visitForm',
      passProps: { visitorFields: readFields(form.getValues('fields')), draft: visitDraft },
    });

  const save = async ({ fields: edited }: { fields: VmFieldValue[] }) => {
    let fields = readFields(edited);
    if (!isSentWithVisit) {
      const stored = await readNow(() => readVisitor(condoId ?? '', visitor?._id ?? ''));
      fields = merge(fields, stored && readFields(begin(stored)));
      await changeVisitor({ updateVmVisitorId: visitor?._id ?? '', condoId: condoId ?? '', config: { fields } });
    }
    await dismissModal(componentId);
    onDone?.({ visitorId: visitor?._id, fields });
  };

  return (
    <FormPage
      form={form}
      onData={save}
      onFailure={tellFailure}
      button={
        isNew ? (
          <Cmp.Button title={t('NEXT')} onPress={() => void planVisit()} />
        ) : (
          <Cmp.Button type="submit" disableIfUntouched isLoading={isSubmitting} title={t('SAVE')} />
        )
      }
    >
      {fields.map((field, index) => (
        <VMFormComponent key={field._id} fieldsFromConfig={field} index={index} />
      ))}
    </FormPage>
  );
};
export default VisitorForm;
export { VMProvider as contextProvider } from '../context/VMProvider';
