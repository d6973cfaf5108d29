import { useRef } from 'react';
import type { PvAlertInputHandle } from '~/components/PvAlertInput';
import { useBriefError } from '~/core/hooks';
import { t } from '~/translations';

const errorTime = 20_000;

/** What the badge screens tell: errors stand over the page for a while, notices are confirmed. */
export const useTelling = () => {
  const prompt = useRef<PvAlertInputHandle>(null);
  const [error, tellError] = useBriefError();
  const tell = {
    /** An empty text ends the former one. */
    error: (text: string) => tellError(text, errorTime),
    notice: (text: string) => prompt.current?.show(text, '', null, [{ title: t('OK'), alwaysEnable: true }], false),
  };
  return { error, prompt, tell };
};
export type Tell = ReturnType<typeof useTelling>['tell'];
