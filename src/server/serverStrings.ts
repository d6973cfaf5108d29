import { t } from '~/translations';
import { Meteor } from './meteor';
import { registerSessionService } from './session/services';

interface ServerString {
  /** The label as the deployment wrote it; `value-en` and the like hold it in one language. */
  value?: string | null;
  key?: string | null;
  /** The name of a picture. */
  picto?: string | null;
  [translation: `value-${string}`]: string | null | undefined;
}

/** Labels that each deployment chooses itself, such as kinds of incidents: by table and entry. */
let tables: Record<string, Record<string, ServerString | null> | null> = {};

export const initServerStrings = async () => {
  tables = (await Meteor.call<typeof tables | null>('get-server-strings')) ?? {};
};

registerSessionService({ name: 'serverStrings', init: initServerStrings });

export const getServerStringValue = (table: string, id?: string | null, forceTranslation = false) => {
  const entry = tables[table]?.[id ?? ''];
  const own = forceTranslation ? undefined : entry?.value;
  return own || entry?.[`value-${t('LANG')}`] || entry?.['value-en'] || undefined;
};

export const getServerStringKey = (table: string, id: string) => tables[table]?.[id]?.key || undefined;

export const getServerPictoValue = (table: string, id: string) => tables[table]?.[id]?.picto ?? undefined;

export const getServerStringId = (table: string, value: string) =>
  Object.entries(tables[table] ?? {}).find(([, entry]) => entry?.value === value)?.[0];
