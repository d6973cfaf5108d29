import type { ModuleDescriptor } from '~/navigation/types';
import { t } from '~/translations';

export const UsefulDoc = {
  module: 'usefulDocs' as const,
  permissions: ['usefulDocs.see'],
  menuConfig: { title: t('USEFUL_DOCUMENTS'), icon: 'module-useful-docs', badge: ['usefulDocs'] },
  redirectionConfig: {
    __oldRedirections: ['usefulDocs'],
    webPath: 'useful-documents',
    webConfig: { '/': { screen: 'details', query: '/:docId' } },
    transform: async (key, _, props) =>
      key === 'usefulDocs' && props.postId
        ? { valid: true, screenOverride: 'details', props: { docId: props.postId } }
        : { valid: true, props },
  },
  screens: {
    index: {
      load: () => import('./UsefulDocumentsScreen'),
      title: t('USEFUL_DOCUMENTS'),
      isRoot: true,
      needsCondo: true,
    },
    details: { load: () => import('./UsefulDocDetailsScreen'), title: '' },
  },
} satisfies ModuleDescriptor;
