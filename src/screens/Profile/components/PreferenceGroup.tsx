/*
 * Shows the user's preferences for the selected building as switches. The values come from the
 * profile context and go back to it through `switchPref`, so no state is held here. The switch for
 * offers depends on a module of the building and the one for the directory on a permission, while
 * the one for the messenger is there in any case.
 */
import { isModuleAvailable, useCondo, usePermission } from '~/core/buildings';
import { t } from '~/translations';
import { type CondoPreferences, useProfileContext } from '../Context';
import { useOfferText } from '../useOfferText';
import { Group } from './Group';
import { ListItemStatic } from './ListItemStatic';

/**
 * A component of its own, so that the hook `useOfferText` runs only where the switch is shown: a
 * hook can't be called under a condition in `PreferenceGroup`.
 */
const OfferSwitch = (props: { checked: boolean; onChange: (id: string) => void }) => (
  <ListItemStatic
    id="customEmailReengagment"
    variant="switch"
    appearance="plain"
    label={t('CONFIGURE_CUSTOM_EMAIL')}
    subLabel={useOfferText()}
    {...props}
  />
);

/** Who finds the user in the selected building, and whose offers come. */
export const PreferenceGroup = () => {
  const { condoPref, switchPref } = useProfileContext();
  const condo = useCondo();
  const isInDirectory = usePermission('trombi.visibleInTrombi');
  // The id of a row doubles as the name of its preference, and the cast hides a misspelt one from
  // the type check. With `directoryVisibility` on, a press asks for
  // `switchPref('directoryVisibility', false)`.
  const turn = (id: string) => {
    const preference = id as keyof CondoPreferences;
    void switchPref(preference, !condoPref[preference]);
  };
  return (
    <Group>
      {isModuleAvailable('customEmailReengagment', condo.id) && (
        <OfferSwitch checked={condoPref.customEmailReengagment} onChange={turn} />
      )}
      <ListItemStatic
        id="messengerVisibility"
        variant="switch"
        appearance="plain"
        label={t('MESSENGER_SWITCH')}
        subLabel={t('CONFIGURE_MESSENGER_SWITCH_DESC')}
        checked={condoPref.messengerVisibility}
        onChange={turn}
      />
      {isInDirectory && (
        <ListItemStatic
          id="directoryVisibility"
          variant="switch"
          appearance="plain"
          label={t('TROMBI_SWITCH')}
          subLabel={t('TROMBI_SWITCH_DESC')}
          checked={condoPref.directoryVisibility}
          onChange={turn}
        />
      )}
    </Group>
  );
};
