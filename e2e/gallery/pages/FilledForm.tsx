/*
 * Runs a form with many kinds of field from empty values to a submission, and prints what was
 * sent. The fields find their values by name through the form's context; validate checks them, and
 * send plays the server, which refuses once and then accepts. A status line shows both results as
 * text. Two building pickers stand below, outside the form, with state of their own.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { Cmp, Form, useForm } from '~/components/Form';
import { useField } from '~/components/Form/FormContext';
import { PvCondoInput } from '~/components/PvCondoInput';
import { PvTextInputBlock } from '~/components/PvTextInputBlock';
import { getSelectedCondoId } from '~/core/buildings';
import { defaultLanguagesSimple, getUserName } from '~/core/people';
import { DAY_OF_WEEK_OPTIONS, type RecurrenceInput } from '~/core/recurrence';
import { wait } from '~/core/values';
import type { UserDocument } from '~/server/meteor/documents';
import { t } from '~/translations';
import { Case } from './Case';
import { ModalHost } from './ModalHost';
import { SignedIn } from './SignedIn';

/**
 * The keys are the names that the fields pass in their config, including references such as
 * dayConfigName, minConfigName and startDatePath. Rename a key here and those strings must follow.
 */
interface Visit {
  name: string;
  /** Begins with the code of the building's country. */
  phone?: string;
  day: string;
  start: string;
  end: string;
  floor: string;
  language: string;
  weekdays: number[];
  hasWeekends: boolean;
  hosts: UserDocument[];
  recurrence: RecurrenceInput | null;
  comment: string;
}

/**
 * Leaves out phone, the one optional key, so it starts as undefined.
 */
const empty: Visit = {
  name: '',
  day: '',
  start: '',
  end: '',
  floor: '',
  language: '',
  weekdays: [],
  hasWeekends: false,
  hosts: [],
  recurrence: null,
  comment: '',
};

/**
 * A condition that is false spreads to nothing, so the result holds only the fields that fail, and
 * valid values give an empty object. With name 'Jo', phone '+3312345' and floor '1', only name is
 * reported: 2 characters are too few, while the phone has exactly 8. Floor '0' passes, because it
 * is a non-empty string and not the number 0.
 */
const validate = ({ name, phone = '', floor }: Visit) => ({
  ...(name.length < 3 && { name: 'FIRST_NAME_REQUIRED' }),
  ...(phone.length < 8 && { phone: 'BAD_PHONE' }),
  ...(!floor && { floor: 'SELECT' }),
});

/**
 * Runs when the module loads, so the labels keep the language that was active then.
 */
const floors = ['0', '1', '2'].map((value) => ({ value, label: `${t('FLOOR')} ${value}` }));

/** A control that the kit doesn't have. */
const Comment = () => {
  // Ties a plain component to the form by name alone, so Comment has to be rendered inside Form.
  // Text goes in as value and comes back through onDone.
  const { value, onChange } = useField({ name: 'comment' });
  return <PvTextInputBlock label={t('COMMENT_RECEPTION')} markdownText={value} onDone={onChange} />;
};

/** A form with each kind of field; the server refuses its first submission. */
const VisitForm = () => {
  const form = useForm({ defaultValues: empty, validate });
  const [refused, setRefused] = useState(0);
  const [sent, setSent] = useState<object[]>([]);
  // The form calls this with its values and receives a promise. The pause keeps the submission
  // pending for a moment before the outcome is known.
  const send = async (values: Visit) => {
    await wait(300);
    // The first call records the refusal and then throws, so nothing is added to sent. The state
    // change renders the form again with a new send that sees refused as 1, and the next
    // submission goes through.
    if (refused === 0) {
      setRefused(1);
      throw new Error('The server is busy');
    }
    // The hosts are full user documents; only their names are kept, which leaves the printed JSON
    // short enough to read.
    setSent([...sent, { ...values, hosts: values.hosts.map((host) => getUserName(host)) }]);
  };
  return (
    <Form form={form} onData={send} style={{ gap: 8 }}>
      <Cmp.ManagerInput config={{ name: 'name' }} label={t('VM__FIELD_FIRSTNAME')} required />
      <Cmp.PhoneInput config={{ name: 'phone' }} label={t('MOBILEPHONE')} required />
      <Cmp.DatePicker config={{ name: 'day' }} mode="date" title={t('DATE')} />
      <Cmp.DatePicker config={{ name: 'start', dayConfigName: 'day' }} mode="time" title={t('ARRIVAL_TIME')} />
      <Cmp.DatePicker
        config={{ name: 'end', dayConfigName: 'day', minConfigName: 'start', maxHour: '23:30' }}
        mode="time"
        title={t('DEPARTURE_TIME')}
      />
      <Cmp.BottomSelect config={{ name: 'floor' }} modalTitle={t('FLOOR')} placeholder={t('SELECT')} options={floors} />
      <Cmp.BottomSelect
        config={{ name: 'weekdays' }}
        modalTitle={t('GUEST__ON_DAYS')}
        placeholder={t('SELECT')}
        options={DAY_OF_WEEK_OPTIONS}
        isMultiple
        searchable
      />
      <Cmp.SelectArrow
        config={{ name: 'language' }}
        label={t('VM__FIELD_LANGUAGE')}
        placeholder={t('SELECT')}
        options={defaultLanguagesSimple}
      />
      <Cmp.Switch config={{ name: 'hasWeekends' }} title={t('GUEST__INCLUDE_WEEKENDS')} />
      <Cmp.UserPicker
        config={{ name: 'hosts' }}
        title={t('HOST')}
        pickerProps={{ condoId: getSelectedCondoId(), type: 'reservation', onlyOne: true }}
      />
      <Cmp.Recurrence config={{ name: 'recurrence', startDatePath: 'day' }} title={t('RECURRING_VISIT')} />
      <Comment />
      <Cmp.Button type="submit" title={t('CREATE_VISIT')} disableIfUntouched />
      <Text role="status">{`refused ${refused}, sent ${JSON.stringify(sent)}`}</Text>
    </Form>
  );
};

const Buildings = () => {
  // Holds one id, or undefined once the picker reports no building. The multiple picker below
  // hands over the whole list of ids at once, so its setter can be passed directly.
  const [one, setOne] = useState<string>();
  const [several, setSeveral] = useState<string[]>([]);
  return (
    <Case name="buildings: one, several">
      <PvCondoInput required dontUpdateState selectedCondo={one} onChange={(condo) => setOne(condo?._id)} />
      <PvCondoInput multiple selectedCondo={several} onChange={setSeveral} />
    </Case>
  );
};

export const FilledForm = () => (
  <SignedIn>
    <ModalHost>
      <VisitForm />
      <Buildings />
    </ModalHost>
  </SignedIn>
);
