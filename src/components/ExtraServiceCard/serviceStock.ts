export interface ServiceStock {
  /** What is left of it, unless it is `unlimited`. */
  quantity?: number | null;
  unlimited?: boolean | null;
}

export const isOutOfStock = ({ quantity, unlimited }: ServiceStock) => !unlimited && (quantity ?? 0) <= 0;

/** The nearest quantity that can be ordered. */
export const keepToStock = (wanted: number, { quantity, unlimited }: ServiceStock) =>
  Math.max(0, unlimited ? wanted : Math.min(wanted, quantity ?? 0));
