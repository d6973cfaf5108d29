import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** What the server is sent instead of a password. */
export const digestPassword = (password: string) => ({
  digest: bytesToHex(sha256(utf8ToBytes(password))),
  algorithm: 'sha-256',
});
