import { useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { useLayoutEffect } from 'react';
import { IS_IOS } from '~/theme';

/** Hides the iPhone's clock while the screen is on top. Android keeps its own, or the screen would jump. */
export const useHiddenStatusBar = (isHidden: boolean) => {
  const navigation = useNavigation<NativeStackNavigationProp<Record<string, undefined>>>();
  useLayoutEffect(() => {
    if (IS_IOS) navigation.setOptions({ statusBarHidden: isHidden });
  }, [navigation, isHidden]);
};
