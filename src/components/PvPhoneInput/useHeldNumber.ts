import { useState } from 'react';

interface HeldNumber {
  code: string;
  number: string;
  /** What the opener was told of it. */
  toldNumber: string;
  isRight: boolean;
}

/**
 * What the field holds: it begins with what is given, and takes on what is given later, as when a form is reset. The
 * opener may also hand back what it was told, all of it or only a part.
 */
export const useHeldNumber = (givenCode: string, givenNumber: string) => {
  const [state, setState] = useState({
    givenCode,
    givenNumber,
    code: givenCode,
    number: givenNumber,
    toldNumber: givenNumber,
    isRight: true,
  });
  const hold = (held: HeldNumber) => setState({ ...held, givenCode, givenNumber });
  if (state.givenCode === givenCode && state.givenNumber === givenNumber) return [state, hold] as const;

  const isKept = state.givenNumber === givenNumber || state.toldNumber === givenNumber;
  const { number, toldNumber } = isKept ? state : { number: givenNumber, toldNumber: givenNumber };
  const code = state.givenCode === givenCode ? state.code : givenCode;
  const isSame = code === state.code && number === state.number;
  const held = { code, number, toldNumber, isRight: isSame ? state.isRight : true };
  hold(held);
  return [held, hold] as const;
};
