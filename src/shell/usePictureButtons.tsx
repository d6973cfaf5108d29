import { type ComponentProps, useEffect, useEffectEvent } from 'react';
import type { NavigationObject } from '~/navigation/types';
import { NavigationButton } from './NavigationButton';

interface PictureButton
  extends Pick<ComponentProps<typeof NavigationButton>, 'type' | 'rawImage' | 'disabled' | 'badges' | 'testID'> {
  /** The name of the picture, or the label of a button whose type is "text". */
  value: string;
  'aria-label': string;
  onPress: () => unknown;
}

/** Puts buttons with a picture into the top bar; those that the user has no use for come as false. */
export const usePictureButtons = (
  setButtons: NavigationObject['setButtons'],
  buttons: readonly (PictureButton | false)[],
) => {
  const shown = buttons.filter((button) => button !== false);
  const press = useEffectEvent((pressed: string) => shown.find(({ value }) => value === pressed)?.onPress());
  // They are made anew at each drawing, and compared by how they look.
  const looks = JSON.stringify(shown.map(({ onPress, ...look }) => look));
  useEffect(() => {
    const bar: Omit<PictureButton, 'onPress'>[] = JSON.parse(looks);
    setButtons(
      bar.map((look) => (
        <NavigationButton key={look.value} type="pvimage" {...look} onPress={() => press(look.value)} />
      )),
    );
  }, [setButtons, looks]);
};
