import { useEffect, useState } from 'react';
import { CodePushSub, envOptionsTrad, getEnvironment } from '~/core/updates';
import { dismissModal, showModal } from '~/navigation/operations';

/** The environment whose updates this phone follows, and the way to another one. */
export const useEnvironment = () => {
  const [environment, setEnvironment] = useState('dev');
  const [isChanged, setIsChanged] = useState(false);
  useEffect(() => void getEnvironment().then(setEnvironment), []);

  const change = async (next: string) => {
    await dismissModal();
    if (next === environment) return;
    setIsChanged(true);
    setEnvironment(next);
    await CodePushSub.setEnvironement(next);
    setEnvironment(await getEnvironment()); // one without updates for this phone isn't taken
  };
  return {
    label: envOptionsTrad[environment],
    isChanged,
    choose: () =>
      void showModal({
        screen: 'profile.devInfoSelectEnv',
        passProps: { selected: environment, onSelect: change },
      }),
  };
};
