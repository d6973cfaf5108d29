import { useEffect, useState } from 'react';
import { Keyboard, LayoutAnimation } from 'react-native';

/** Whether the keyboard is open; what is laid out anew for it moves there. */
export const useKeyboardLayout = () => {
  const [isOpen, setOpen] = useState(false);
  useEffect(() => {
    const follow = (event: 'keyboardDidShow' | 'keyboardDidHide') =>
      Keyboard.addListener(event, () => {
        LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
        setOpen(event === 'keyboardDidShow');
      });
    const listeners = [follow('keyboardDidShow'), follow('keyboardDidHide')];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isOpen;
};
