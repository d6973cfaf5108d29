import type { Rows } from '../row';

export const directory = {
  ADD_MANAGER: {
    en: 'Add a manager',
    fr: 'Ajouter un gestionnaire',
    it: 'Aggiungi un gestore',
    es: 'Añadir un gestor',
    de: 'Verwalter hinzufügen',
    pt: 'Adicionar um gestor',
  },
  COMPANY_DIRECTORY: {
    en: 'Company Directory',
    'en-US': 'Company directory',
    fr: 'Annuaire des entreprises',
    it: 'Rubrica aziende',
    es: 'Directorio de empresas',
    de: 'Unternehmensverzeichnis',
    pt: 'Diretório de empresas',
  },
  EMERGENCY_CONTACTS: {
    en: 'Emergency contacts',
    fr: "Contacts d'urgence",
    it: 'Contatti di emergenza',
    es: 'Contactos de emergencia',
    de: 'Notfallkontakte',
    pt: 'Contatos de emergência',
  },
  MANAGER: { en: 'Managers', fr: 'Gestionnaires', it: 'Gestori', es: 'Gestores', de: 'Verwalter', pt: 'Gestores' },
  OCCUPANTS: { en: 'Occupants', fr: 'Occupants', it: 'Occupanti', es: 'Ocupantes', de: 'Nutzer', pt: 'Ocupantes' },
  TROMBINOSCOPE: {
    en: 'Directory',
    fr: 'Annuaire',
    it: 'Rubrica',
    es: 'Directorio',
    de: 'Verzeichnis',
    pt: 'Diretório',
  },
} satisfies Rows;
