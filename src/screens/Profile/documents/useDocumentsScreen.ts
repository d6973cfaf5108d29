import { useCondo, useUser } from '~/core/buildings';
import { useOneFromCollection } from '~/server/meteor';

/** The screen with what the selected building has filed for the user, if it shows that. */
export const useDocumentsScreen = () => {
  const { role } = useUser();
  const { id, settings } = useCondo();
  const integration = { condoId: id ?? '', integrationId: 'gedIntegration' };
  const hasGed = Boolean(useOneFromCollection('integrationConfig', integration));
  if (role === 'manager' || !settings?.profile?.documents) return undefined;
  return hasGed ? 'profile.gedDocument' : 'profile.document';
};
