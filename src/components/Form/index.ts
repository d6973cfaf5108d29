import { Button } from './Button';
import { DatePicker } from './DatePicker';
import { BottomSelect, ManagerInput, SelectArrow, Switch } from './fields';
import { PhoneInput } from './PhoneInput';
import { RecurrenceContainer } from './RecurrenceContainer';
import { UserPicker } from './UserPicker';

export { Form, type FormProps } from './Form';
export { submitForm } from './submission';
export { useForm } from './useForm';

/** The controls of a form, each bound to the field that its `config` names. */
export const Cmp = {
  ManagerInput,
  Button,
  BottomSelect,
  Switch,
  SelectArrow,
  PhoneInput,
  DatePicker,
  UserPicker,
  Recurrence: RecurrenceContainer,
};
