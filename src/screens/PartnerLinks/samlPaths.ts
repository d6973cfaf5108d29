const partners = ['toDoToday', 'foodles', 'sezaam'];
const pages = ['concierge', 'community'];

/** The partner, and its page where it has several, by the screen that shows it. */
export const getSamlPath = (integrationId = '', registeredName = '') => {
  const partner = partners.find((name) => integrationId.includes(`${name}Integration`)) ?? '';
  const page = pages.find((name) => registeredName.includes(name));
  return `/${partner}${page ? `/${page}` : ''}`;
};

/** A form with one field, as browsers send it. */
export const writeForm = (field: string, value: string) =>
  [field, value].map(encodeURIComponent).join('=').replaceAll('%20', '+');
