/*
 * Shows one kind of text field when empty, required, optional, wrong, counted, clearable or
 * locked. A small wrapper keeps the text of each field in its own state, so typing in one leaves
 * the others alone.
 */
import { useState } from 'react';
import { PvManagerInput } from '~/components/PvManagerInput';
import { Case } from './Case';

const Field = (props: Parameters<typeof PvManagerInput>[0]) => {
  // The value prop only seeds the state; a later change to it is ignored. The wrapper's own props
  // follow the spread and so win over the caller's. A given clearButtonAndroid acts as a switch,
  // since the current text replaces its value.
  const [value, setValue] = useState(props.value ?? '');
  return (
    <PvManagerInput
      {...props}
      value={value}
      onChangeText={setValue}
      clearButtonAndroid={props.clearButtonAndroid === undefined ? undefined : value}
      clearState={() => setValue('')}
    />
  );
};

export const Fields = () => (
  <>
    <Case name="empty, required, optional">
      <Field label="E-mail address" required placeholder="name@company.test" autoComplete="email" />
      <Field label="Telephone" optional placeholder="+33" />
    </Case>
    <Case name="wrong">
      <Field label="Password" value="secret" secureTextEntry isValid={false} />
      <Field label="Password" value="secret" secureTextEntry error="This password is not right" />
    </Case>
    <Case name="counted, cleared, with a button">
      <Field label="Title" value="Lost key" maxLength={64} />
      <Field label="Company" value="Bright Lane" clearButtonAndroid="" />
      <Field
        label="Code"
        value="1234"
        buttonImage={{ image: 'search', label: 'Search', callback: () => {}, data: 1 }}
      />
    </Case>
    <Case name="can't be changed">
      <Field label="Building" value="North tower" isEditable={false} />
    </Case>
  </>
);
