/*
 * Shows the text inputs as fields that can really be typed in. The inputs take their text from
 * props, so small wrappers hold it: keepText does this for fields with one text, and Phone for the
 * pair of code and number. Answer is different, as it keeps the submitted text and not what is
 * being typed. The page puts the wrapped fields in Cases, all inside one ModalHost.
 */
import { type ComponentType, useState } from 'react';
import { PvInput } from '~/components/PvInput';
import { PvInputMessageError } from '~/components/PvInputMessageError';
import { PvInputRowLabel } from '~/components/PvInputRowLabel';
import { PvPhoneInput } from '~/components/PvPhoneInput';
import { PvScrollInput } from '~/components/PvScrollInput';
import { PvSection } from '~/components/PvSection';
import { PvTextInput } from '~/components/PvTextInput';
import { passwordValidation, passwordValidationRules } from '~/core/texts';
import { Case } from './Case';
import { ModalHost } from './ModalHost';

interface TextProps {
  value?: string;
  onChangeText?: (text: string) => void;
}

/**
 * The input gets no value, so it holds its own text while one types. With blurAndSubmit, Enter
 * submits a multiline input instead of adding a line: typing "Hi" and then Enter turns the label
 * into "Sent: Hi".
 */
const Answer = () => {
  const [sent, setSent] = useState('');
  return (
    <PvTextInput
      label={`Sent: ${sent}`}
      multiline
      submitBehavior="blurAndSubmit"
      onSubmitEditing={({ nativeEvent }) => setSent(nativeEvent.text)}
    />
  );
};

/** Keeps the text as a form does. */
const keepText =
  <Props extends TextProps>(Field: ComponentType<Props>) =>
  (props: Props) => {
    // The value prop is just the starting text; a later change of that prop isn't picked up.
    // Without one the field starts with an empty string, so it is controlled from the first
    // render.
    const [value, setValue] = useState(props.value ?? '');
    // Both props stand after the spread and so win over those of the caller. An onChangeText given
    // to a wrapped field is therefore not called.
    return <Field {...props} value={value} onChangeText={setValue} />;
  };
/**
 * These components must be made here, once. Calling keepText during a render would give a new
 * component type each time, and React would remount the field and lose its text.
 */
const Plain = keepText(PvInput);
const Labelled = keepText(PvTextInput);
const Growing = keepText(PvScrollInput);
const Checked = keepText(PvInputMessageError);
const Row = keepText(PvInputRowLabel);

const Phone = (props: Parameters<typeof PvPhoneInput>[0]) => {
  const [code, setCode] = useState(props.selectedCode ?? '+33');
  const [number, setNumber] = useState(props.value ?? '');
  // The input reports code and number in one call, so both are stored together and the next render
  // shows a matching pair.
  const change = (newCode: string, newNumber: string) => {
    setCode(newCode);
    setNumber(newNumber);
  };
  return <PvPhoneInput {...props} selectedCode={code} value={number} onChange={change} />;
};

export const TextInputs = () => (
  <ModalHost>
    <Case name="labelled: empty, wrong, can't be changed">
      <Labelled label="Subject" required placeholder="What is it about?" />
      <Labelled label="Message" value="Too short" hasError errorMessage="Please tell us more" multiline />
      <Labelled label="Floor" value="3" disabled />
    </Case>
    <Case name="plain">
      <Plain placeholder="Your answer" />
    </Case>
    <Case name="tells what is wrong as one types">
      <Checked
        label="New password"
        required
        isValidate={passwordValidation}
        errorMessage={passwordValidationRules}
        secureTextEntry
      />
    </Case>
    <Case name="several lines, sent with Enter">
      <Answer />
    </Case>
    <Case name="grows">
      <Growing label="Your message" multiline value={'First line\nSecond line'} />
    </Case>
    <Case name="rows of a section">
      <PvSection borderTop borderBottom>
        <Row label="Participants" required value="12" />
        <Row label="Number plate" placeholder="AB-123-CD" keyboardType="default" />
        <Row label="Reference" value="7781" disabled />
      </PvSection>
    </Case>
    <Case name="telephone numbers">
      <Phone label="Telephone" required />
      <Phone label="Office" selectedCode="+1" value="202 555 0123" />
      <Phone label="Home" skipValidation isValid={false} value="12" error="This number is too short" />
    </Case>
  </ModalHost>
);
