import type { ModuleDescriptor } from '~/navigation/types';
import { provideIncidentFlow } from '~/shell/incidentFlow';
import { t } from '~/translations';

provideIncidentFlow(async (condoId) => (await import('./incidentCreation')).createAndOpenIncident(condoId));

export const Incidents = {
  module: 'incidents' as const,
  permissions: ['incident.see'],
  menuConfig: { title: t('INCIDENTS'), icon: 'module-incidents', badge: ['incident'] },
  redirectionConfig: {
    __oldRedirections: ['incident', 'incident-contact'],
    webPath: 'incidents',
    webConfig: {
      '': { screen: 'detail', query: '?id=incidentId' },
      '/toValidate': { screen: 'index' },
      '/detail': { screen: 'detail', query: '/:incidentId' },
    },
    transform: async (key, _, props) => {
      if (key === 'incident') return { valid: true, screenOverride: 'detail', props: { incidentId: props.postId } };
      if (key === 'incident-contact') return { valid: true, screenOverride: 'compose', props: {} };
      return { valid: true, props };
    },
  },
  screens: {
    index: { title: t('INCIDENTS'), isRoot: true, showCondoPicker: true },
    compose: { title: t('CONTACT_FORM'), offlineBanner: true, showProgressBar: true, skipPermissions: true },
    detail: { title: t('INCIDENT_DETAILS') },
    history: { title: t('HISTORY') },
    feedback: { title: t('FEEDBACK') },
    declarerDetail: { title: t('DECLARANT') },
    mainAction: { title: t('VALIDATE_INCIDENT'), showProgressBar: true },
    sendMessage: { title: '', showProgressBar: true },
    editBubble: { title: '' },
    managerHistory: { title: t('HISTORY') },
    addNoteOrQuote: { title: '', showProgressBar: true },
    intervention: { title: '', showProgressBar: true },
    managerAssignTo: { title: t('ASSIGN_TO_MANAGER'), isModal: true },
    message: { title: t('MANAGER'), isModal: true },
  },
} satisfies ModuleDescriptor;
