import { dismissModal, popScreen } from '~/navigation/operations';

/**
 * Closes a screen however it was opened: pushed into a modal, it goes alone. Tells whether it was itself the modal, and
 * still open: the user may have closed it while it was being sent.
 */
export const closeForm = async (componentId: string) =>
  !(await popScreen(componentId)) && (await dismissModal(componentId));
