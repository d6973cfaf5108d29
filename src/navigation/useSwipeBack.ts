import { type ParamListBase, useNavigation } from '@react-navigation/native';
import type { NativeStackNavigationProp } from '@react-navigation/native-stack';
import { createContext, useContext, useEffect } from 'react';

interface LayerSwipes {
  /** Whether the modal may be pulled down at all. */
  pullsDown: boolean;
  /** Its screens that ask before they close. */
  asking: Set<object>;
}

/** Of the modal of which a screen is a part, or of the root. */
export const LayerSwipes = createContext<LayerSwipes>({ pullsDown: true, asking: new Set() });

/** An iPhone's swipe closes a screen, or its whole modal, before anybody is asked: it rests while there is a question. */
export const useSwipeBack = (isAllowed: boolean) => {
  const navigation = useNavigation<NativeStackNavigationProp<ParamListBase>>();
  const { pullsDown, asking } = useContext(LayerSwipes);
  useEffect(() => {
    if (isAllowed) return;
    const layer = navigation.getParent<typeof navigation>();
    const followQuestions = () => {
      navigation.setOptions({ gestureEnabled: !asking.has(navigation) });
      layer?.setOptions({ gestureEnabled: pullsDown && asking.size === 0 });
    };
    asking.add(navigation);
    followQuestions();
    return () => {
      asking.delete(navigation);
      followQuestions();
    };
  }, [navigation, isAllowed, pullsDown, asking]);
};
