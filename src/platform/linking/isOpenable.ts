/** Addresses come from texts that people write: anything but these kinds could run code or open another application. */
export const isOpenable = (address: string) => /^(https?:\/\/|mailto:|tel:)/i.test(address);
