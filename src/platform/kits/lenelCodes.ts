const checkDigit = (digits: string) => [...digits].reduce((sum, digit) => sum + Number(digit), 0) % 10;

/** The invitation codes that the simulated kit takes: six digits, and the last one of their sum. */
export const isLenelCode = (code: string) => /^\d{7}$/.test(code) && checkDigit(code.slice(0, 6)) === Number(code[6]);
