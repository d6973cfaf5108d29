/*
 * Describes the incidents module to the navigation: its permission, its menu entry, how
 * notification keys and web paths lead to screens, and the screens themselves. A screen's code is
 * imported only when its `load` is called, so this descriptor stays light to read at the start. It
 * also hands the shell a way to begin an incident, so that the shell needn't import this module's
 * code.
 */
import type { ModuleDescriptor } from '~/navigation/types';
import { provideIncidentFlow } from '~/shell/incidentFlow';
import { t } from '~/translations';

// Runs as soon as this module is evaluated, which must therefore happen before anybody uses the
// flow. The reporting code is imported at the first call only.
provideIncidentFlow(async (condoId) => (await import('./reporting/incidentCreation')).createAndOpenIncident(condoId));

/**
 * `satisfies` checks the shape but keeps the exact keys and literal types, which annotating the
 * constant with `ModuleDescriptor` would widen.
 */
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
    // Turns the older keys into today's screens: 'incident' with `postId` 'a1' opens `detail` with
    // `incidentId` 'a1', and 'incident-contact' opens an empty form, dropping whatever props came
    // along. Any other key keeps its props and names no screen of its own.
    transform: async (key, _, props) => {
      if (key === 'incident') return { valid: true, screenOverride: 'detail', props: { incidentId: props.postId } };
      if (key === 'incident-contact') return { valid: true, screenOverride: 'compose', props: {} };
      return { valid: true, props };
    },
  },
  screens: {
    index: {
      load: () => import('./IncidentScreenSelector'),
      title: t('INCIDENTS'),
      isRoot: true,
    },
    compose: {
      load: () => import('./reporting/ComposeIncidentScreen'),
      title: t('CONTACT_FORM'),
      offlineBanner: true,
      showProgressBar: true,
      skipPermissions: true,
    },
    detail: { load: () => import('./IncidentDetailScreenSelector'), title: t('INCIDENT_DETAILS') },
    history: { load: () => import('./occupants/IncidentDetailsHistory'), title: t('HISTORY') },
    feedback: { load: () => import('./managers/IncidentFeedback'), title: t('FEEDBACK') },
    declarerDetail: { load: () => import('./managers/IncidentDeclarerDetailContainer'), title: t('DECLARANT') },
    mainAction: {
      load: () => import('./managers/ManagerIncidentMainAction'),
      title: t('VALIDATE_INCIDENT'),
      showProgressBar: true,
    },
    // The contact form opens these two as well, and may be for another building than the selected one.
    sendMessage: {
      load: () => import('./telling/IncidentSendMessageScreen'),
      title: '',
      showProgressBar: true,
      skipPermissions: true,
    },
    managerAssignTo: {
      load: () => import('./managers/AssignToManager'),
      title: t('ASSIGN_TO_MANAGER'),
      isModal: true,
      skipPermissions: true,
    },
    editBubble: { load: () => import('./managers/ManagerIncidentEditBubble'), title: '' },
    managerHistory: { load: () => import('./managers/IncidentHistory'), title: t('HISTORY') },
    addNoteOrQuote: { load: () => import('./managers/ManagerIncidentNoteOrQuote'), title: '', showProgressBar: true },
    intervention: { load: () => import('./managers/ManagerIncidentIntervention'), title: '', showProgressBar: true },
    message: { load: () => import('./occupants/IncidentMessageModal'), title: t('MANAGER'), isModal: true },
  },
} satisfies ModuleDescriptor;
