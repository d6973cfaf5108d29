import { isValidEmail } from '~/core/texts';

/** Somebody from outside the building who takes part in a booking. */
export interface ExternalParticipant {
  firstname: string;
  lastname: string;
  email: string;
}

export const isComplete = ({ firstname, lastname, email }: ExternalParticipant) =>
  Boolean(firstname && lastname) && isValidEmail(email);

export const hasRepeatedEmail = (participants: readonly ExternalParticipant[]) => {
  const addresses = participants.map(({ email }) => email).filter(Boolean);
  return new Set(addresses).size < addresses.length;
};
