import { appConfig } from '~/core/config';

/** What the developers tell each other about an environment, for the phone and for the web application. */
export interface EnvironmentNotes {
  mobile?: string;
  web?: string;
}
export type Platform = keyof EnvironmentNotes;

const address = () => `${appConfig().api_server}/devEnvironment`;

/** By environment. */
export const fetchNotes = async (): Promise<Record<string, EnvironmentNotes>> => {
  const answer = await fetch(address());
  return answer.status === 200 ? answer.json() : {};
};

/** Answers whether the note was saved; without a platform it is for both. */
export const saveNote = async (environment: string, description: string, platform?: Platform) => {
  const answer = await fetch(address(), {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ environment, description, platform }),
  });
  return answer.status === 200;
};
