/*
 * Password operations over one connection. Arguments are checked before anything is sent, so a bad
 * call fails locally, and a failed server call rejects the returned promise.
 */
import type { Connection } from '../connection/Connection';
import { digestPassword } from './digest';

/** Changes of the password, with or without a login. */
export const passwordOperations = (connection: Connection) => {
  const resetPassword = async (token: string, newPassword: string) => {
    if (!token) throw new Error('token is required');
    return connection.call('resetPasswordSec', [token, newPassword]);
  };
  return {
    async changePassword(oldPassword: string, newPassword: string) {
      if (typeof oldPassword !== 'string' || typeof newPassword !== 'string') throw new Error('bad password');
      // A digest has 64 hex characters whatever the password's length, so an empty password can
      // only be noticed before hashing.
      if (!newPassword) throw new Error('Empty new password');
      await connection.call('changePassword', [digestPassword(oldPassword), digestPassword(newPassword)]);
    },
    async forgotPassword(options: { email: string }) {
      if (!options.email) throw new Error('Email is required');
      return connection.call('forgotPasswordSec', [options]);
    },
    resetPassword,
  };
};
