/*
 * Lists the notifications of a map as switches, each with an explanation below it. The keys of the
 * map become translated rows in alphabetical order, and the values set the switches. A press
 * passes the key and the opposite value to `onSwitch`; nothing is kept here, so the change shows
 * once the parent passes a new map.
 */
import { PageContainer } from '~/components/designSystem/PageContainer';
import { Loaded } from '~/components/Loaded';
import { PvEmptyData } from '~/components/PvEmptyData';
import { useUser } from '~/core/buildings';
import { t } from '~/translations';
import type { NotificationMap, useProfileContext } from '../Context';
import { getNotifModuleLabel, notifModuleToIcon } from '../notificationModules';
import { Group } from './Group';
import { ListItemStatic } from './ListItemStatic';

interface NotificationPreferencesProps {
  notifications: NotificationMap;
  /**
   * Handed to `Loaded`, which stands between the settings and the rows.
   */
  settings: ReturnType<typeof useProfileContext>['pnSettings'];
  /** The end of the keys of their descriptions. */
  details: '_DETAILS' | '_DETAILS_PN';
  onSwitch: (notification: string, value: boolean) => Promise<void>;
}

/** A switch for each kind of notification that the building offers. */
export const NotificationPreferences = ({
  notifications,
  settings,
  details,
  onSwitch,
}: NotificationPreferencesProps) => {
  const { role } = useUser();
  // Sorting comes after the translation, so the order follows the labels read in the current
  // language and not the keys.
  const rows = Object.keys(notifications)
    .map((key) => {
      // A translation key still, chosen with the user's role; with `details` appended it is also
      // the key of the description.
      const label = getNotifModuleLabel(key, role);
      return { key, label: t(label), description: t(label + details) };
    })
    .sort((a, b) => a.label.localeCompare(b.label));
  return (
    <Loaded from={settings} empty={<PvEmptyData title={t('NO_BREAK_RESULT')} />} isEmpty={() => rows.length === 0}>
      <PageContainer iphoneXMargin>
        {rows.map(({ key, label, description }) => (
          <Group key={key}>
            <ListItemStatic
              id={key}
              variant="switch"
              appearance="plain"
              iconStart={notifModuleToIcon(key)}
              label={label}
              checked={notifications[key]}
              onChange={() => void onSwitch(key, !notifications[key])}
            />
            <ListItemStatic variant="description" appearance="plain" value={description} />
          </Group>
        ))}
      </PageContainer>
    </Loaded>
  );
};
