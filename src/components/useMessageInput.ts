import { useState } from 'react';

/** A row that shows a short summary, and turns into a field when it is pressed. */
export const useMessageInput = () => {
  const [showLabel, setShowLabel] = useState(true);
  return { showLabel, showMessageInput: !showLabel, onTogglePress: () => setShowLabel((isShown) => !isShown) };
};
