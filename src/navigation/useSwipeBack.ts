import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { createContext, useContext, useEffect } from 'react';

/** Whether the modal, of which the screen is a part, may be pulled down. */
export const PullsDown = createContext(true);

/** An iPhone's swipe closes a screen, or its whole modal, before anybody is asked: it rests while there is a question. */
export const useSwipeBack = (isAllowed: boolean) => {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const pullsDown = useContext(PullsDown);
  useEffect(() => {
    if (isAllowed) return;
    const modal = navigation.getParent<typeof navigation>();
    navigation.setOptions({ gestureEnabled: false });
    modal?.setOptions({ gestureEnabled: false });
    return () => {
      navigation.setOptions({ gestureEnabled: true });
      modal?.setOptions({ gestureEnabled: pullsDown });
    };
  }, [navigation, isAllowed, pullsDown]);
};
