import { createHmac } from 'node:crypto';

export const everybodysPassword = 'building';

const sealOf = (text: string) => createHmac('sha256', everybodysPassword).update(text).digest('base64url');

/**
 * Writes a value so that the building knows it again, in its next run too. That protects nothing: here everybody knows
 * everybody's password.
 */
export const seal = (value: unknown) => {
  const text = Buffer.from(JSON.stringify(value)).toString('base64url');
  return `${text}.${sealOf(text)}`;
};

export const unseal = (sealed: string): Record<string, unknown> | undefined => {
  const [text = '', given] = sealed.split('.');
  return given === sealOf(text) ? JSON.parse(Buffer.from(text, 'base64url').toString()) : undefined;
};
