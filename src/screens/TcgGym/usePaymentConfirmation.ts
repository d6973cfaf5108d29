import { useEffect, useEffectEvent, useState } from 'react';

type Step = 'paying' | 'confirming' | 'unanswered' | 'paid' | 'refused';

/** The gym hears of a payment a moment after the page has ended. */
const settlingTime = 3000;
const readingTime = 5000;

interface Effects {
  /** Gives what the gym says of the payment; may fail. */
  confirm: () => Promise<{ status: string } | undefined>;
  /** What the payment may have changed is to be read again. */
  onConfirmed: () => void;
  close: () => void;
}

/** Asks what has become of a payment once its page has ended, and closes the screen when the user has read it. */
export const usePaymentConfirmation = (effects: Effects) => {
  const [step, setStep] = useState<Step>('paying');
  const confirm = useEffectEvent(effects.confirm);
  const tell = useEffectEvent(effects.onConfirmed);
  const close = useEffectEvent(effects.close);

  useEffect(() => {
    if (step !== 'confirming') return;
    let isOver = false;
    const ask = async () => {
      const answer = await confirm().catch(() => undefined);
      if (isOver) return;
      tell();
      if (answer) setStep(answer.status === 'paid' ? 'paid' : 'refused');
      else setStep('unanswered');
    };
    const timer = setTimeout(() => void ask(), settlingTime);
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [step]);
  useEffect(() => () => tell(), []); // whoever leaves before the answer, at the page's receipt say, may have paid too

  useEffect(() => {
    if (step !== 'paid' && step !== 'refused') return;
    const timer = setTimeout(() => close(), readingTime);
    return () => clearTimeout(timer);
  }, [step]);

  return { step, startConfirming: () => setStep('confirming') };
};
