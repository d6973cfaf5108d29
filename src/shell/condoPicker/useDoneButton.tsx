import { useEffect } from 'react';
import { dismissModal } from '~/navigation/operations';
import { t } from '~/translations';
import { NavigationButton } from '../NavigationButton';
import type { CondoPickerProps } from './useCondoPicker';

/** Where several buildings can be chosen, a button in the top bar ends the choice. */
export const useDoneButton = ({ multiple, setButtons, componentId }: CondoPickerProps) => {
  useEffect(() => {
    if (multiple)
      setButtons?.([<NavigationButton key="done" value={t('DONE')} onPress={() => dismissModal(componentId)} />]);
  }, [multiple, setButtons, componentId]);
};
