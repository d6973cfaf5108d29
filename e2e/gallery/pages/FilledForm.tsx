import { useState } from 'react';
import { Text } from 'react-native';
import { Cmp, Form, useForm } from '~/components/Form';
import { PvCondoInput } from '~/components/PvCondoInput';
import { getSelectedCondoId } from '~/core/buildings';
import { getUserName } from '~/core/people';
import type { UserDocument } from '~/server/meteor/documents';
import { Case } from './Case';
import { ModalHost } from './ModalHost';
import { SignedIn } from './SignedIn';

interface Visit {
  name: string;
  /** Begins with the code of the building's country. */
  phone?: string;
  day: string;
  start: string;
  end: string;
  floor: string;
  language: string;
  badges: string[];
  isRegular: boolean;
  hosts: UserDocument[];
}

const empty: Visit = {
  name: '',
  day: '',
  start: '',
  end: '',
  floor: '',
  language: '',
  badges: [],
  isRegular: false,
  hosts: [],
};

const validate = ({ name, phone = '', floor }: Visit) => ({
  ...(name.length < 3 && { name: 'FIRST_NAME_REQUIRED' }),
  ...(phone.length < 8 && { phone: 'BAD_PHONE' }),
  ...(!floor && { floor: 'SELECT' }),
});

const options = ['Ground floor', 'First floor', 'Second floor'].map((label, place) => ({ value: `${place}`, label }));
const languages = [
  { _id: 'fr', label: 'French' },
  { _id: 'de', label: 'German' },
];

/** A form with each kind of field; the server refuses its first submission. */
const VisitForm = () => {
  const form = useForm({ defaultValues: empty, validate });
  const [refused, setRefused] = useState(0);
  const [sent, setSent] = useState<object[]>([]);
  const send = async (values: Visit) => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    if (refused === 0) {
      setRefused(1);
      throw new Error('The server is busy');
    }
    setSent([...sent, { ...values, hosts: values.hosts.map((host) => getUserName(host)) }]);
  };
  return (
    <Form form={form} onData={send} style={{ gap: 8 }}>
      <Cmp.ManagerInput config={{ name: 'name' }} label="Visitor" required />
      <Cmp.PhoneInput config={{ name: 'phone' }} label="Telephone" required />
      <Cmp.DatePicker config={{ name: 'day' }} mode="date" title="Day" />
      <Cmp.DatePicker config={{ name: 'start', dayConfigName: 'day' }} mode="time" title="Arrival" />
      <Cmp.DatePicker
        config={{ name: 'end', dayConfigName: 'day', minConfigName: 'start', maxHour: '23:30' }}
        mode="time"
        title="Departure"
      />
      <Cmp.BottomSelect config={{ name: 'floor' }} modalTitle="Floor" placeholder="Choose" options={options} />
      <Cmp.BottomSelect
        config={{ name: 'badges' }}
        modalTitle="Badges"
        placeholder="None"
        options={options}
        isMultiple
        searchable
      />
      <Cmp.SelectArrow config={{ name: 'language' }} label="Language" placeholder="Choose" options={languages} />
      <Cmp.Switch config={{ name: 'isRegular' }} title="Comes often" />
      <Cmp.UserPicker
        config={{ name: 'hosts' }}
        title="Host"
        pickerProps={{ condoId: getSelectedCondoId(), type: 'reservation', onlyOne: true }}
      />
      <Cmp.Button type="submit" title="Invite" disableIfUntouched />
      <Text role="status">{`refused ${refused}, sent ${JSON.stringify(sent)}`}</Text>
    </Form>
  );
};

const Buildings = () => {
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
