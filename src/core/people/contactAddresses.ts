/** People type numbers and addresses: what belongs to neither must not change what the phone opens. */
const encode = (text: string, kept: Record<string, string>) =>
  encodeURIComponent(text.replace(/\s/g, '')).replace(/%(2B|40)/g, (code) => kept[code] ?? code);

/** What calls a number. */
export const getPhoneAddress = (phone: string) => `tel:${encode(phone, { '%2B': '+' })}`;

/** What writes a mail. */
export const getMailAddress = (email: string) => `mailto:${encode(email, { '%40': '@' })}`;
