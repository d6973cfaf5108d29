import { useState } from 'react';
import type { PeoplePickerProps } from '~/components/peoplePicker';
import { useDebounced } from '~/components/useDebounced';
import { dismissModal, popScreen } from '~/navigation/operations';
import type { ScreenProps } from '~/navigation/types';
import type { UserDocument } from '~/server/meteor/documents';

interface Opening extends Pick<PeoplePickerProps, 'onDone' | 'isScreen'>, Pick<ScreenProps, 'componentId'> {}

const restTime = 1000;

/**
 * Gives the chosen people to the opener, once nobody has asked for it for a second or when the screen goes before, and
 * closes the screen unless the opener refuses. Without people there is no answer.
 */
export const useAnswer = (people: UserDocument[] | undefined, { onDone, isScreen, componentId }: Opening) => {
  const [isAnswering, setAnswering] = useState(false);

  const give = async () => {
    if (!people) return;
    setAnswering(true);
    try {
      if ((await onDone?.(people)) !== false) {
        await (isScreen ? popScreen(componentId) : dismissModal(componentId));
        return;
      }
    } catch {
      // The opener tells the user what went wrong; the choice stays for another try.
    }
    setAnswering(false);
  };
  return { answer: useDebounced(give, restTime), isAnswering };
};
