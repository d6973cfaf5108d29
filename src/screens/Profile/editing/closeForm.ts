import { dismissModal, popScreen } from '~/navigation/operations';

/** Closes a screen however it was opened: pushed into a modal, it goes alone. Tells whether it was itself the modal. */
export const closeForm = async (componentId: string) => {
  if (await popScreen(componentId)) return false;
  await dismissModal(componentId);
  return true;
};
