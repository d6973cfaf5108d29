const checkDigit = (digits: string) => [...digits].reduce((sum, digit) => sum + Number(digit), 0) % 10;

/** An invitation code that the simulated kit takes: six digits, and the last one of their sum. */
export const createLenelCode = () => {
  const digits = String(Math.floor(Math.random() * 1_000_000)).padStart(6, '0');
  return `${digits}${checkDigit(digits)}`;
};

export const isLenelCode = (code: string) => /^\d{7}$/.test(code) && checkDigit(code.slice(0, 6)) === Number(code[6]);
