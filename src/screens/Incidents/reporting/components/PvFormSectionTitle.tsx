import { type StyleProp, Text, type TextStyle } from 'react-native';
import { RequiredMark } from '~/components/RequiredMark';
import { gStyles } from '~/theme';

interface PvFormSectionTitleProps {
  title: string;
  required?: boolean;
  labelStyle?: StyleProp<TextStyle>;
}

/** Looks like the label of a field, and is a heading. */
export const PvFormSectionTitle = ({ title, required, labelStyle }: PvFormSectionTitleProps) => (
  <Text role="heading" style={[gStyles.text.regular14, labelStyle]}>
    {title}
    {required && <RequiredMark />}
  </Text>
);
