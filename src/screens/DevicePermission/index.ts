import { popScreen, pushScreen } from '~/navigation/operations';
import type { PermissionUse } from './PermissionRequestScreen';

interface Explanation {
  /** Already translated, like the texts of the options. */
  description: string;
  options: PermissionUse[];
}

/**
 * Explains permissions on a screen of their own, then asks for them. Gives nothing when the user went back, or reads them
 * already.
 */
export const explainAndRequest = <Answer>(explanation: Explanation, request: () => Promise<Answer>) =>
  new Promise<Answer | undefined>((resolve, reject) => {
    const onNext = async () => {
      await popScreen('active');
      request().then(resolve, reject);
    };
    const onLeave = () => resolve(undefined);
    pushScreen({ screen: 'device-permission.index', passProps: { ...explanation, onNext, onLeave } }).then(
      (isOpen) => isOpen || onLeave(),
      reject,
    );
  });
