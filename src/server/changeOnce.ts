import { createSender } from './sendOnce';

interface Change<Thing, Values> {
  send: (thing: Thing, values: Values) => Promise<Thing>;
  /** Completes the values with what others have changed. */
  merge?: (thing: Thing, values: Values) => Promise<Values>;
  /** Asks the server for all that is as these values say. */
  look: (values: Values) => Promise<readonly Thing[]>;
}

/**
 * Gives the function that changes a thing which may get another id by that, as a day does that leaves its series. After a
 * lost answer it is looked for by what was sent, and the next press changes what it has become.
 */
export const createChanger = <Thing extends { _id: string }, Values>(
  thing: Thing,
  { send, merge = async (_, values) => values, look }: Change<Thing, Values>,
) => {
  const sendOnce = createSender<Thing>();
  let current = thing;
  /** Of the presses of which nobody knows what became. */
  let sent: Values[] = [];

  const change = async (values: Values): Promise<Thing> => {
    let isSent = false;
    const changed = await sendOnce({
      send: async () => {
        isSent = true;
        const merged = await merge(current, values);
        sent.push(merged);
        return send(current, merged);
      },
      look: async () => (await Promise.all(sent.map(look))).flat(),
      known: () => [],
    });
    if (isSent) return changed;
    current = changed;
    sent = [];
    return change(values); // the user may have corrected something since
  };
  return change;
};
