import { t } from '~/translations';

/** The languages that a picker offers; English and American apart. */
export const defaultLanguages = [
  { label: t('COMMON__FRENCH'), _id: 'fr' },
  { label: t('COMMON__ENGLISH'), _id: 'en' },
  { label: t('COMMON__ENGLISH_US'), _id: 'en-US' },
  { label: t('COMMON__ITALIAN'), _id: 'it' },
  { label: t('COMMON__SPANISH'), _id: 'es' },
  { label: t('COMMON__GERMAN'), _id: 'de' },
  { label: t('COMMON__PORTUGUESE'), _id: 'pt' },
];

/** The same with one English. */
export const defaultLanguagesSimple = defaultLanguages
  .filter(({ _id }) => _id !== 'en-US')
  .map((language) => (language._id === 'en' ? { ...language, label: t('COMMON__ENGLISH_BASE') } : language));
