/*
 * Offers the managers of a building as contacts, mixing those with an account and those merely
 * noted by hand, and stores new ones of the latter kind. Reading asks for access to the building,
 * saving for the right to add managers.
 */
import { newId } from '../../building/ids.mts';
import { managersIn, nameOf } from '../../building/people.mts';
import { checkCondo, checkRight } from '../../building/rights.mts';
import { unregisteredManagers } from '../../building/unregisteredManagers.mts';
import { type Feature, method } from '../feature.mts';
import { list, optional, record, text } from '../shapes.mts';

const isContact = record({
  firstname: text,
  lastname: text,
  function: text,
  phone: text,
  pictureId: optional(text),
});

const feature: Feature = {
  methods: {
    'get-manager-contact-management-messenger': method([record({ condoId: text })], (caller, { condoId }) => {
      checkCondo(caller, condoId);
      const registered = managersIn(caller.building, condoId).map((manager) => ({
        id: manager._id,
        text: nameOf(manager),
      }));
      // These have no account: their ids belong to unregisteredManagers and can't be looked up
      // among users.
      const others = caller.building
        .list(unregisteredManagers)
        .filter((contact) => contact.condoId === condoId)
        .map(({ _id, firstname, lastname }) => ({ id: _id, text: `${firstname} ${lastname}` }));
      return { messenger: [...registered, ...others] };
    }),
    saveNewUnregisteredManager: method([text, list(isContact)], (caller, condoId, contacts) => {
      // Checked before the loop, so a refusal stores nothing.
      checkRight(caller, condoId, 'managerList.addManager');
      // A reserved word can't name a variable, hence task. Every contact gets a new id, so sending
      // the same list twice stores it twice.
      for (const { firstname, lastname, function: task, phone, pictureId } of contacts) {
        caller.building.put(unregisteredManagers, {
          _id: newId(),
          condoId,
          firstname,
          lastname,
          function: task,
          phone,
          pictureId,
        });
      }
    }),
  },
};
export default feature;
