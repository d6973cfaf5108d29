import { t } from '~/translations';
import type { RequestCenterTicket } from './ticketRules';

type Fact = { icon: string; text: string };

const getPhoneNumber = (code?: string | null, number?: string | null) =>
  [code && number && `+${code}`, number || '-'].filter(Boolean).join(' ');

/** What is known of the person who has written a ticket; nothing of a machine. */
export const getDeclarantFacts = ({
  declarer,
  declarerCompanyName,
  declarerResident,
}: Pick<RequestCenterTicket, 'declarer' | 'declarerCompanyName' | 'declarerResident'>): Fact[] => {
  if (!declarer) return [];
  const { telCode, tel, tel2Code, tel2 } = declarer.profile ?? {};
  const door = declarerResident?.porte;
  return [
    { icon: 'mobile', text: getPhoneNumber(telCode, tel) },
    { icon: 'phone', text: getPhoneNumber(tel2Code, tel2) },
    { icon: 'email', text: declarer.emails?.[0]?.address },
    { icon: 'user', text: t(declarer.role === 'manager' ? 'MANAGER_SINGULAR' : 'OCCUPANT') },
    { icon: 'company', text: declarerCompanyName },
    { icon: 'porte', text: door?.trim() && door },
  ].filter((fact): fact is Fact => Boolean(fact.text));
};
