import { useField } from '~/components/Form/FormContext';
import { PvPicker } from '~/components/PvPicker';

interface ChoiceFieldProps {
  name: string;
  title: string;
  options: readonly { id: string; label: string }[];
}

export const ChoiceField = ({ name, ...picker }: ChoiceFieldProps) => {
  const { value, onChange } = useField({ name });
  return <PvPicker {...picker} required closeOnSelect selected={value} onValueChange={(chosen) => onChange(chosen)} />;
};
