import { createHash, randomBytes } from 'node:crypto';

const fromBytes = (bytes: Buffer) => bytes.toString('base64url').replace(/[-_]/g, 'x').slice(0, 17);

/** An id in the form that the product's servers give. */
export const newId = () => fromBytes(randomBytes(17));

/** The same id for the same name, so that open pages find their things again after a restart. */
export const idOf = (name: string) => fromBytes(createHash('sha256').update(name).digest());

/** A number from 0 to 1 for a name, always the same one: it lends variety to the fixtures. */
export const chanceOf = (name: string) => {
  let hash = 2_166_136_261;
  for (let place = 0; place < name.length; place++) hash = Math.imul(hash ^ name.charCodeAt(place), 16_777_619);
  hash = Math.imul(hash ^ (hash >>> 15), 2_246_822_507);
  hash = Math.imul(hash ^ (hash >>> 13), 3_266_489_909);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
};
