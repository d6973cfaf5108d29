import type { Rows } from '../row';

export const profile = {
  PROFILE: {
    en: 'My profile',
    fr: 'Mon profil',
    it: 'Il mio profilo',
    es: 'Mi perfil',
    de: 'Mein Profil',
    pt: 'Meu perfil',
  },
  USEFUL_DOCUMENTS: {
    en: 'Useful documents',
    fr: 'Documents utiles',
    it: 'Documenti utili',
    es: 'Documentos útiles',
    de: 'Nützliche Dokumente',
    pt: 'Documentos úteis',
  },
} satisfies Rows;
