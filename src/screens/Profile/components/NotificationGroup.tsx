/*
 * Joins a switch for one kind of notifications with the rows that lead to its settings. It keeps
 * no state: `isOn` comes from the parent, which hears of a press through `onSwitch` and has to
 * pass the new value for the rows below to appear or go.
 */
import type { IconName } from '~/components/designSystem/Icon';
import { ListItemButton } from '~/components/designSystem/ListItemButton';
import { t } from '~/translations';
import { Group } from './Group';
import { ListItemStatic } from './ListItemStatic';

interface NotificationGroupProps {
  icon: IconName;
  label: string;
  isOn: boolean;
  /** Whether the settings have come. */
  isReady: boolean;
  /**
   * Gets the wanted state, not the present one: a press while `isOn` is false passes true.
   */
  onSwitch: (isOn: boolean) => void;
  onConfigure: () => void;
  /**
   * Without it there is no troubleshooting row, even while the switch is on.
   */
  onTroubleshoot?: () => void;
}

/** Turns one kind of notifications on and off, and leads to its settings. */
export const NotificationGroup = ({
  icon,
  label,
  isOn,
  isReady,
  onSwitch,
  onConfigure,
  onTroubleshoot,
}: NotificationGroupProps) => (
  <Group>
    <ListItemStatic
      variant="switch"
      appearance="plain"
      iconStart={icon}
      label={label}
      checked={isOn}
      disabled={!isReady}
      onChange={() => onSwitch(!isOn)}
    />
    {isOn && (
      <ListItemButton variant="chevron" appearance="plain" label={t('COMMON__CONFIGURE')} onPress={onConfigure} />
    )}
    {isOn && onTroubleshoot && (
      <ListItemButton
        variant="chevron"
        appearance="plain"
        label={t('COMMON__TROUBLESHOOTING')}
        onPress={onTroubleshoot}
      />
    )}
  </Group>
);
