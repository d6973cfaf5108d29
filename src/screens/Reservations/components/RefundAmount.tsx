import { PvInputRowLabel } from '~/components/PvInputRowLabel';
import { changeAmount, completeAmount } from '../refundRules';

interface RefundAmountProps {
  label: string;
  placeholder: string;
  value?: string;
  onChange: (amount?: string) => void;
}

/** How much is given back: a text with a decimal point, or nothing. */
export const RefundAmount = ({ label, placeholder, value, onChange }: RefundAmountProps) => (
  <PvInputRowLabel
    required
    label={label}
    placeholder={placeholder}
    value={value ?? ''}
    onChangeText={(typed) => onChange(changeAmount(value, typed))}
    onBlur={() => onChange(completeAmount(value))}
  />
);
