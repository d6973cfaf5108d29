import type { MapItem } from '../floorMapRules';

interface PageMessage {
  name?: string;
  data?: MapItem;
}

/** What the page posted: JSON, which some web views hand over encoded like an address. */
export const readPageMessage = (text: string): PageMessage | undefined => {
  if (!text) return;
  try {
    return JSON.parse(text);
  } catch {
    return JSON.parse(decodeURIComponent(text));
  }
};

export const isSelectResourceCommand = (message?: PageMessage) => message?.name === 'map:resource_selected';
