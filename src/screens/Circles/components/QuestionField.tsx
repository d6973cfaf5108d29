import { StyleSheet } from 'react-native';
import { PvDatePicker } from '~/components/PvDatePicker';
import { PvManagerInput } from '~/components/PvManagerInput';
import { PvPicker } from '~/components/PvPicker';
import { PvSwitch } from '~/components/PvSwitch';
import { gStyles, wx } from '~/theme';
import type { Answer, Question } from '../requestRules';

interface QuestionFieldProps {
  question: Question;
  answer: Answer;
  onChange: (answer: Answer) => void;
}

/** A question of the provider, with the control that its kind of answer needs. */
export const QuestionField = ({ question, answer, onChange }: QuestionFieldProps) => {
  const { questionTranslated: label, inputType, required, values = [] } = question;
  const text = typeof answer === 'string' ? answer : '';
  const input = {
    label,
    required,
    placeholder: label,
    value: text,
    onChangeText: onChange,
    containerStyle: styles.text,
  };
  switch (inputType) {
    case 'STRING':
      return <PvManagerInput {...input} maxLength={60} />;
    case 'TEXTAREA':
      return <PvManagerInput {...input} multiline maxLength={255} textStyle={styles.area} />;
    case 'DOUBLE':
      return <PvManagerInput {...input} keyboardType="numeric" />;
    case 'DATE':
      return (
        <PvDatePicker
          title={label}
          isRequired={required}
          hasArrowIcon
          showPastDateError
          date={answer instanceof Date ? answer : undefined}
          onDateChange={onChange}
        />
      );
    case 'PICKLIST':
      return (
        <PvPicker
          title={label}
          required={required}
          closeOnSelect
          textStyle={gStyles.text.regular14}
          containerStyle={styles.row}
          options={values.map((value) => ({ id: value, label: value }))}
          selected={text}
          onValueChange={(value) => onChange(value)}
        />
      );
    case 'BOOLEAN':
      return <PvSwitch borderBottom title={label} isRequired={required} value={answer} onValueChange={onChange} />;
    default:
      return null;
  }
};

const styles = StyleSheet.create({
  row: { marginLeft: wx(16), paddingLeft: 0 },
  text: { ...gStyles.ph16, marginTop: wx(16) },
  area: { height: wx(108), borderRadius: wx(8), textAlignVertical: 'top' },
});
