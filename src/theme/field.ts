/** Fields show their focus themselves: takes away the ring that a browser draws around them. */
export const noFocusRing = { outlineStyle: 'solid', outlineWidth: 0 } as const;
