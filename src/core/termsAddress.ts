interface TermsPage {
  /** The building whose own text is asked for, when that has changed. */
  condoId?: string;
  userToken?: string;
  /** The domain of the user's region, where it isn't the page's own. */
  server?: string;
}

/** Adds a parameter to a page's address; one without a value is left out. */
export const withParameter = (address: string, name: string, value?: string | null) => {
  if (!value) return address;
  return address.includes('?') ? `${address}&${name}=${value}` : `${address.replace(/\/$/, '')}?${name}=${value}`;
};

/** Where the web application shows a legal text. */
export const getTermsAddress = (page: string, { condoId = '', userToken, server }: TermsPage) =>
  withParameter(withParameter(page + condoId, 'usertoken', userToken), 'server', server);
