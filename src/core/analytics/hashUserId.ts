import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** What statistics know a user by: the user's own id never leaves the product's servers. */
export const hashUserId = (userId: string) => bytesToHex(md5(utf8ToBytes(userId)));
