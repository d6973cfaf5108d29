import { BottomSelectInput, type BottomSelectInputProps } from '../BottomSelectInput';
import { FieldFrame } from '../FieldFrame';
import { PvManagerInput, type PvManagerInputProps } from '../PvManagerInput';
import { PvSwitch, type PvSwitchProps } from '../PvSwitch';
import { SelectWithArrow, type SelectWithArrowProps } from '../SelectWithArrow';
import { type FieldConfig, useField } from './FormContext';

/** A control's own properties, of which the caller's come before those of the form. */
type Field<ControlProps> = ControlProps & { config: FieldConfig };

export const ManagerInput = ({ config, ...inputProps }: Field<PvManagerInputProps>) => {
  const { value, onChange, onBlur, ref, isWrong, error } = useField(config);
  return (
    <PvManagerInput
      ref={ref}
      value={value}
      onChangeText={onChange}
      onBlur={onBlur}
      isValid={!isWrong}
      error={error}
      {...inputProps}
    />
  );
};

export const BottomSelect = ({ config, ...selectProps }: Field<BottomSelectInputProps<unknown>>) => {
  const { value, onChange, error } = useField(config);
  return (
    <FieldFrame error={error}>
      <BottomSelectInput<unknown>
        value={value}
        onChange={(chosen: unknown) => onChange(chosen ?? null)}
        {...selectProps}
      />
    </FieldFrame>
  );
};

export const Switch = ({ config, ...switchProps }: Field<Partial<PvSwitchProps>>) => {
  const { value, onChange, error } = useField(config);
  return (
    <FieldFrame error={error}>
      <PvSwitch value={value} onValueChange={onChange} {...switchProps} />
    </FieldFrame>
  );
};

export const SelectArrow = ({ config, ...selectProps }: Field<SelectWithArrowProps>) => {
  const { value, onChange, error } = useField(config);
  return (
    <FieldFrame error={error}>
      <SelectWithArrow selected={value} onSelect={onChange} {...selectProps} />
    </FieldFrame>
  );
};
