import { type ComponentProps, useState } from 'react';
import { Cmp, useForm } from '~/components/Form';
import { useField } from '~/components/Form/FormContext';
import { PostForm } from '~/components/Form/PostForm';
import { PvSelect } from '~/components/PvSelect';
import { changeToCondo, useCondo, useUser } from '~/core/buildings';
import { createMerger } from '~/core/values/merge';
import { popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { useCollection, useOneFromCollection } from '~/server/meteor';
import type { OccupantInfo } from '~/server/meteor/documents';
import { sendChange } from '~/server/sendOnce';
import { saveOccupantBuildingInfo } from '~/server/userService';
import { useFormButton } from '~/shell/useFormButton';
import { t } from '~/translations';
import { type CondoField, getFormValues, readFormValues } from '../condoRules';
import { fieldsOfStudy } from '../fieldsOfStudy';

interface EditCondoFormProps extends Pick<ScreenProps, 'componentId' | 'setButtons'> {
  condoId: string;
  userId: string;
  /** What the building knows now. */
  info?: OccupantInfo;
  onClose?: () => unknown;
}

type SelectProps = Pick<ComponentProps<typeof PvSelect<string>>, 'label' | 'placeholder' | 'options'>;

const Select = ({ name, ...props }: SelectProps & { name: CondoField }) => {
  const { value, onChange } = useField({ name });
  const displayValue = name === 'company' ? undefined : value; // what was chosen may not be offered any more
  return <PvSelect displayArrow {...props} displayValue={displayValue} selected={value} onSelect={onChange} />;
};

const asOption = (name: string) => ({ _id: name, label: name });

/** Asks for what the building wants to know. */
export const EditCondoForm = ({ condoId, userId, info, componentId, setButtons, onClose }: EditCondoFormProps) => {
  const [known] = useState(info); // what changes meanwhile doesn't touch what is being written
  const form = useForm({ defaultValues: getFormValues(known) });
  const [merge] = useState(() => createMerger(getFormValues(known)));
  useFormButton(setButtons, form, { value: t('SAVE'), testID: 'editCondoInformation' });
  const isManager = useUser().role === 'manager';
  const { settings } = useCondo(condoId);
  const asked = settings?.profile ?? {};
  const companies = useCollection('companies').filter(({ condoIds }) => condoIds?.includes(condoId));
  const schools = useOneFromCollection('schools')?.schools ?? [];

  const changeCondoInfo = async (values: Record<CondoField, string>) => {
    const present = info ?? known;
    const merged = readFormValues(merge(values, getFormValues(present)), present);
    await sendChange(() => saveOccupantBuildingInfo(condoId, merged, userId));
    changeToCondo(condoId);
    await popScreen(componentId);
    onClose?.();
  };
  const drawInput = (name: CondoField, label: string, placeholder: string) =>
    asked[name] && (
      <Cmp.ManagerInput
        config={{ name }}
        label={t(label)}
        placeholder={t(placeholder)}
        keyboardType={name === 'floor' ? 'numeric' : undefined}
      />
    );
  return (
    <PostForm form={form} onData={changeCondoInfo}>
      {drawInput('floor', 'ETAGE', 'OCCUPANTS__FILL_FLOOR')}
      {drawInput('office', 'OFFICE', 'OCCUPANTS__FILL_OFFICE')}
      {drawInput('door', 'ROOM', 'OCCUPANTS__FILL_ROOM')}
      {asked.company && isManager && (
        <Select
          name="company"
          label={t('COMPANY_NAME')}
          placeholder={t('OCCUPANTS__SELECT_COMPANY')}
          options={companies.map(({ _id, name = '' }) => ({ _id, label: name }))}
        />
      )}
      {asked.school && (
        <Select
          name="school"
          label={t('SCHOOL')}
          placeholder={t('OCCUPANTS__SELECT_SCHOOL')}
          options={schools.map(({ name }) => asOption(name))}
        />
      )}
      {drawInput('diploma', 'DIPLOMA', 'OCCUPANTS__SELECT_DEGREE')}
      {drawInput('department', 'DEPARTMENT', 'OCCUPANTS__FILL_DEPARTMENT')}
      {drawInput('wifi', 'WIFI', 'OCCUPANTS__FILL_WIFI')}
      {drawInput('jobTitle', 'JOBTITLE', 'OCCUPANTS__FILL_JOB')}
      {asked.studies && (
        <Select
          name="studies"
          label={t('STUDIES')}
          placeholder={t('OCCUPANTS__SELECT_STUDIES')}
          options={fieldsOfStudy.map(asOption)}
        />
      )}
    </PostForm>
  );
};
