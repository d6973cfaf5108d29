import { idOf } from '../building-server/building/ids.mts';
import type { Building } from './harness.mts';

/** A manager gives somebody another role in a building, as is done in the web application. */
export const giveRole = async (building: Building, email: string, role: string, condoId = idOf('Brightlane House')) => {
  const { ask } = await building.actAs('manager@brightlane.test');
  const query = `mutation ($userId: String!, $condoId: String!, $roleId: String!) {
    editUserRole(userId: $userId, condoId: $condoId, roleId: $roleId) { _id }
  }`;
  await ask(query, { userId: idOf(email), condoId, roleId: idOf(`role ${role}`) });
};
