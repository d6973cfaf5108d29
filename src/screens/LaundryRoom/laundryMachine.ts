import type { CollectionDocument } from '~/server/meteor/documents';

export interface LaundryMachine extends CollectionDocument {
  /** The serial of the central that runs it. */
  central: string;
  type_name: string;
  /** Of a cycle, in the building's currency. */
  price?: number;
  machine_number?: number | string;
  /** Milliseconds left in its cycle when the document was sent. */
  remaining_time: number;
  status?: { text?: string; tag?: string };
}

/** What a central says of its room; its id is the central's serial. */
export interface LaundrySettings extends CollectionDocument {
  desc?: string;
  opening?: string;
  location?: string;
}

declare module '~/server/meteor/documents' {
  interface Collections {
    laundryRoom: LaundryMachine;
    laundryRoomSettings: LaundrySettings;
    laundryRoomInfo: CollectionDocument & { name?: string };
  }
}

export const isRunning = ({ remaining_time, status }: LaundryMachine) =>
  remaining_time > 0 && status?.tag === 'tag-red';
