import { Switch, type SwitchProps } from 'react-native';

export type SwitchMarkProps = Pick<SwitchProps, 'value' | 'disabled' | 'onValueChange' | 'trackColor' | 'thumbColor'>;

/** The phone's own switch. Screen readers hear of it from the row in which it stands. */
export const SwitchMark = (props: SwitchMarkProps) => (
  <Switch aria-hidden importantForAccessibility="no-hide-descendants" {...props} />
);
