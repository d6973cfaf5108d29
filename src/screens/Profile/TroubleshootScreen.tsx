import type { ScreenProps } from '~/navigation/types';
import { useProfileContext } from './Context';
import type { Check } from './troubleshooting/runChecks';
import { TroubleshootNotif } from './troubleshooting/TroubleshootNotif';

export { ProfileProvider as contextProvider } from './Context';

export default function TroubleshootScreen(chrome: Pick<ScreenProps, 'componentId' | 'push' | 'setButtons'>) {
  const { pushNotifications } = useProfileContext();
  const checkSettings = (): Check => {
    const switches = Object.values(pushNotifications);
    if (switches.length === 0) return { state: 'error' };
    return { state: 'success', info: `${switches.filter(Boolean).length}/${switches.length}` };
  };
  return <TroubleshootNotif {...chrome} checkSettings={checkSettings} />;
}
