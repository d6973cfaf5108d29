import type { Rows } from '../row';

export const requestCenter = {
  NEW_REQUEST: {
    en: 'New request',
    fr: 'Nouvelle demande',
    it: 'Nuova richiesta',
    es: 'Nueva solicitud',
    de: 'Neue Anfrage',
    pt: 'Nova solicitação',
  },
  REQUEST_CENTER: {
    en: 'Request Center',
    'en-US': 'Request center',
    fr: 'Centre de demandes',
    it: 'Centro richieste',
    es: 'Centro de solicitudes',
    de: 'Anfragen',
    pt: 'Central de solicitações',
  },
  REQUEST_CENTER_MANAGER: {
    en: 'Request Center',
    'en-US': 'Request center',
    fr: 'Centre de demandes',
    it: 'Centro richieste',
    es: 'Centro de solicitudes',
    de: 'Anfragen',
    pt: 'Central de solicitações',
  },
  REQUEST_CENTER_OCCUPANT: {
    en: 'My Requests',
    'en-US': 'My requests',
    fr: 'Mes demandes',
    it: 'Le mie richieste',
    es: 'Mis solicitudes',
    de: 'Meine Anfragen',
    pt: 'Minhas solicitações',
  },
} satisfies Rows;
