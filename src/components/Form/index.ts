import { Button } from './Button';
import { BottomSelect, ManagerInput, SelectArrow, Switch } from './fields';
import { PhoneInput } from './PhoneInput';

export { Form, type FormProps } from './Form';
export { useForm } from './useForm';

/** The controls of a form, each bound to the field that its `config` names. */
export const Cmp = { ManagerInput, Button, BottomSelect, Switch, SelectArrow, PhoneInput };
