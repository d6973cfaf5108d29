import { createHmac } from 'node:crypto';

export const everybodysPassword = 'building';

const sealOf = (content: string) => createHmac('sha256', everybodysPassword).update(content).digest('base64url');

/**
 * Marks a text as written by the building, so that it knows it again in the next run. That protects nothing: here
 * everybody knows everybody's password.
 */
export const seal = (content: string) => `${content}.${sealOf(content)}`;

/** What was sealed, when the seal is right. */
export const unseal = (sealed: string) => {
  const end = sealed.lastIndexOf('.');
  const content = sealed.slice(0, end);
  return sealed.slice(end + 1) === sealOf(content) ? content : undefined;
};
