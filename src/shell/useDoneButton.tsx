import { type ComponentProps, useEffect, useEffectEvent } from 'react';
import type { NavigationObject } from '~/navigation/types';
import { t } from '~/translations';
import { NavigationButton } from './NavigationButton';

export type DoneButtonProps = Partial<
  Pick<ComponentProps<typeof NavigationButton>, 'value' | 'disabled' | 'style' | 'testID'>
>;

/** Puts the one button into the top bar that ends the work on a screen. */
export const useDoneButton = (
  setButtons: NavigationObject['setButtons'] | undefined,
  onPress: () => unknown,
  { value = t('DONE'), disabled, style, testID }: DoneButtonProps = {},
) => {
  const press = useEffectEvent(onPress);
  useEffect(() => {
    const button = { value, disabled, style, testID };
    setButtons?.([<NavigationButton key={value} {...button} onPress={() => press()} />]);
  }, [setButtons, value, disabled, style, testID]);
};
