import { createHash, randomBytes } from 'node:crypto';

const fromBytes = (bytes: Buffer) => bytes.toString('base64url').replace(/[-_]/g, 'x').slice(0, 17);

/** An id in the form that the product's servers give. */
export const newId = () => fromBytes(randomBytes(17));

/** The same id for the same name, so that open pages find their things again after a restart. */
export const idOf = (name: string) => fromBytes(createHash('sha256').update(name).digest());
