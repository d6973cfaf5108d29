import { Meteor } from '~/server/meteor';

export const notificationService = {
  togglePush: (flag: string, condoId: string, value: boolean) =>
    Meteor.call('toggle-push-notifications', flag, condoId, value),
  /** The company to whose offers the people of a building agree. */
  getEntityName: (condoId: string) => Meteor.call<string>('entity-get-name', condoId),
};
