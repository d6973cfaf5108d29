import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type AlertCardContent, type ButtonDirection, DovraAlertComponent } from './DovraAlertComponent';

export interface AlertCardHandle {
  open(): void;
  /** Hides the card and forgets its content. */
  close(): void;
  isOpened(): boolean;
  updateContentByType<Key extends keyof AlertCardContent>(key: Key, value?: AlertCardContent[Key]): void;
  /** Leaves nothing but this. */
  clearAndUpdateContentByType<Key extends keyof AlertCardContent>(key: Key, value?: AlertCardContent[Key]): void;
  clearContent(): void;
  /** Stays in force for later alerts. */
  updateButtonDirection(direction: ButtonDirection): void;
}

/** An alert that its owner fills piece by piece, and keeps open while it works. */
export const AlertHandle = ({ ref }: { ref: Ref<AlertCardHandle> }) => {
  const isOpened = useRef(false);
  const [visible, setVisible] = useState(false);
  const [buttonDirection, updateButtonDirection] = useState<ButtonDirection>('column');
  const [content, setContent] = useState<AlertCardContent>({});

  useImperativeHandle(ref, () => {
    const show = (isVisible: boolean) => {
      isOpened.current = isVisible;
      setVisible(isVisible);
    };
    return {
      open: () => show(true),
      close() {
        setContent({});
        show(false);
      },
      isOpened: () => isOpened.current,
      updateContentByType: (key, value) => setContent((current) => ({ ...current, [key]: value })),
      clearAndUpdateContentByType: (key, value) => setContent({ [key]: value }),
      clearContent: () => setContent({}),
      updateButtonDirection,
    };
  }, []);

  return <DovraAlertComponent {...content} visible={visible} buttonDirection={buttonDirection} />;
};
