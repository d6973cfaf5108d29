import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { PvPhoneInput } from '.';

const Owner = ({ skipValidation }: { skipValidation: boolean }) => {
  const [{ code, number }, setPhone] = useState({ code: '+44', number: '' });
  return (
    <PvPhoneInput
      label="Phone"
      skipValidation={skipValidation}
      selectedCode={code}
      value={number}
      onChange={(newCode, newNumber) => setPhone({ code: newCode, number: newNumber })}
    />
  );
};

const getField = () => screen.getByLabelText('Phone');

test.each([
  ['judged', false, '6 12 34 56 78'],
  ['taken as it is', true, '612345678'],
])(
  'a number that brings its own code and is %s changes the code, pasted or typed',
  async (_, skipValidation, number) => {
    for (const texts of [['+33 6 12 34 56 78'], [...'+33612345678'], [...'0033612345678']]) {
      const { unmount } = await render(<Owner skipValidation={skipValidation} />);
      for (const text of texts) await fireEvent.changeText(getField(), getField().props.value + text);
      expect(screen.getByText('+33')).toBeOnTheScreen();
      expect(getField()).toHaveDisplayValue(number);
      await unmount();
    }
  },
);
