import { kompose } from '~/server/meteor';

interface Pour {
  /** Lays other properties over the screen's own; each call takes the place of the one before. */
  pour(extra: object): void;
}

/** Gives a screen initial properties, made once with the screen's definition, and `pour` to change them. */
export const raindrop = <Initial extends object>(makeInitial: () => Initial = () => ({}) as Initial) => {
  const initial = makeInitial();
  return kompose<Partial<Initial>, Initial & Pour>((own, deliver) => {
    const pour = (extra: object) => deliver({ ...initial, ...own, ...extra, pour });
    pour({});
    return () => undefined;
  });
};
