import { View } from 'react-native';
import { type Civility, CivilityFormBtns } from '../CivilityFormBtns';
import { type FieldConfig, useField } from './FormContext';

export const CivilityField = ({ config }: { config: FieldConfig }) => {
  const { value, onChange } = useField(config);
  return (
    // Keeps the buttons from growing where the page has room to spare.
    <View>
      <CivilityFormBtns civility={value as Civility | undefined} onSelect={onChange} />
    </View>
  );
};
