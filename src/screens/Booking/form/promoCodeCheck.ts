import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import { showToast } from '~/components/alerts';
import { useAttempt } from '~/core/hooks';
import { mousePressTime, wait } from '~/core/values';
import { type PromoCodeCheck, validatePromoCode } from '~/server/companyService';
import { t } from '~/translations';

export interface PromoCodeField {
  /** Has the typed code judged where that is due, and gives the reason why it can't be used. */
  settle: () => Promise<string | undefined>;
}

interface TypedCode {
  ref?: Ref<PromoCodeField>;
  condoId?: string | null;
  /** Of the resource or the service. */
  itemId: string;
  text: string;
  /** The code that counts already. */
  applied?: { code?: string };
  /** Told the accepted code, or nothing when the typed one was refused. */
  onJudged: (code?: PromoCodeCheck & { code: string }) => void;
}

interface Verdict {
  isChecking?: boolean;
  /** Nobody knows whether the code is good. */
  hasFailed?: boolean;
  /** Says that it isn't. */
  refusal?: string;
}

/** Has the server judge what is typed into a field for promotional codes, whatever the field looks like. */
export const usePromoCodeCheck = ({ ref, condoId, itemId, text, applied, onJudged }: TypedCode) => {
  const [verdict, setVerdict] = useState<Verdict>({});
  const running = useRef<ReturnType<PromoCodeField['settle']>>(undefined);
  const code = text.trim();

  const judge = async () => {
    setVerdict({ isChecking: true });
    const [answer] = await Promise.all([validatePromoCode(condoId ?? '', itemId, code), wait(mousePressTime)]);
    running.current = undefined;
    const refusal = answer && !answer.valid ? t('WRONG_PROMO_CODE', { PROMOCODE: code }) : undefined;
    setVerdict({ hasFailed: !answer, refusal });
    if (answer) onJudged(answer.valid ? { ...answer, code } : undefined);
    return answer ? refusal : t('UNKNOWN_ERROR');
  };
  const settle = async () => {
    if (code && code !== applied?.code) running.current ??= judge();
    return running.current;
  };
  useImperativeHandle(ref, () => ({ settle }));
  return { ...verdict, check: () => void settle(), forget: () => setVerdict(({ isChecking }) => ({ isChecking })) };
};

/**
 * Sends a form that has such a field. On phones its button is pressed while the field keeps the focus, and in a browser
 * while the code is still being judged: the press waits for that, and ends when the code can't be used.
 */
export const useSendingWithCode = (send: () => unknown) => {
  const codeField = useRef<PromoCodeField>(null);
  const { isBusy: isSettling, attempt } = useAttempt();
  const [isDue, setDue] = useState(false);
  // After the next drawing: until then nothing knows the price with the code.
  const sendNow = useEffectEvent(() => {
    setDue(false);
    void send();
  });
  useEffect(() => {
    if (isDue) sendNow();
  }, [isDue]);
  const press = () =>
    void attempt(async () => {
      const problem = await codeField.current?.settle();
      if (problem) showToast({ type: 'error', text: problem });
      else setDue(true);
    });
  return { codeField, isSettling, press };
};
