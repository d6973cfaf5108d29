/*
 * Leads step by step from the phone's state to the list of readers. `useKit` gives the kit, 'none'
 * or the permission that is missing, and each obstacle returns its own view. Only with a kit and a
 * building is `Badge` mounted; it starts the kit and then follows its reports to the code prompt,
 * the update or the readers.
 */
import { useEffect, useState } from 'react';
import { PvEmptyData } from '~/components/PvEmptyData';
import { PvSpinner } from '~/components/PvSpinner';
import { useCondo } from '~/core/buildings';
import { showModal } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import { findLenel } from '~/platform/kits/lenel';
import { openSystemSettings } from '~/platform/systemSettings';
import { CondoPicker } from '~/shell/condoPicker/CondoPicker';
import { usePictureButtons } from '~/shell/usePictureButtons';
import { t } from '~/translations';
import { findMissingPermission, MissingKit, type MissingPermission, requestReaderPermissions } from '../AccessControl';
import { KitUpdate } from './components/KitUpdate';
import { NoBluetooth } from './components/NoBluetooth';
import { ReaderList } from './components/ReaderList';
import { startLenel } from './lenelKit';
import { useLenelCore } from './useLenelCore';

interface Props extends Pick<ScreenProps, 'setButtons'> {
  /** The invitation code that a notification brought. */
  deeplinkCode?: string;
}

type LenelKit = NonNullable<Awaited<ReturnType<typeof findLenel>>>;

const Badge = ({ kit, deeplinkCode, setButtons }: Props & { kit: LenelKit }) => {
  // `startLenel` returns its own stop, which React runs as the cleanup when `Badge` unmounts or
  // the kit changes. Effects run in the order they are declared, so the bridge is open and its
  // records are empty before those of the hooks below.
  useEffect(() => startLenel(kit), [kit]);
  const { isKnown, needsAuthentication, needsUpdate, askForCode } = useLenelCore(deeplinkCode);
  usePictureButtons(setButtons, [
    {
      value: 'settings',
      'aria-label': t('LENEL__TRIGGER_SCREEN_TITLE'),
      disabled: needsAuthentication,
      onPress: () => showModal({ screen: 'lenel.trigger' }),
    },
  ]);
  if (needsAuthentication)
    return (
      <PvEmptyData
        title={t('LENEL__CORE_EMPTY_AUTHENTICATION_TITLE')}
        buttonText={t('LENEL__CORE_EMPTY_AUTHENTICATION_BUTTON')}
        onPress={askForCode}
      />
    );
  if (needsUpdate) return <KitUpdate />;
  return isKnown ? <ReaderList /> : <PvSpinner visible />;
};

/** Finds the kit, once the phone lets it look for readers; else gives what the user doesn't allow. */
const useKit = () => {
  // Undefined while the search is under way, which the screen shows as a spinner.
  const [kit, setKit] = useState<LenelKit | 'none' | MissingPermission>();
  useEffect(() => {
    const find = async () => {
      const found = await findLenel();
      if (!found) return 'none';
      // Permissions are asked for only where there is a kit to use them. If the request fails but
      // no missing permission can be named, the kit is given all the same.
      if (await requestReaderPermissions()) return found;
      return (await findMissingPermission()) ?? found;
    };
    // A failure counts as a missing permission too, since the spinner would otherwise stay.
    find().then(setKit, (error) => {
      console.warn('The phone doesn’t say what it allows', error);
      setKit('other');
    });
  }, []);
  return kit;
};

/** The phone as a badge for doors with Lenel readers. */
const LenelScreen = (props: Props) => {
  const { id: condoId } = useCondo();
  const kit = useKit();
  if (!kit) return <PvSpinner visible />;
  if (kit === 'none') return <MissingKit />;
  // 'none' is ruled out above, so a string that is left here names a missing permission.
  if (typeof kit === 'string')
    return <NoBluetooth missing={kit} buttonText={t('SETTINGS')} onPress={() => openSystemSettings()} />;
  if (!condoId) return <CondoPicker hideSelectAll dontDismiss module="lenel" right="see" />;
  return <Badge {...props} kit={kit} />;
};
export default LenelScreen;
