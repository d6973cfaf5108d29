import { useEffect, useState } from 'react';
import { useStream } from '~/server/meteor/hooks';
import { getFavoriteDevices } from './distechService';
import { OpenRoom } from './OpenRoom';

type Room = ConstructorParameters<typeof OpenRoom>;

/** The connected room, for as long as its screen is there. */
export const useOpenRoom = (condoId: string, ...[device, uuids, values]: Room) => {
  const [room] = useState(() => new OpenRoom(device, uuids, values));
  const state = useStream(room.state, () => room.current);
  useEffect(() => {
    room.open();
    room.follow();
    return () => room.close();
  }, [room]);
  useEffect(() => void getFavoriteDevices(condoId), [condoId]); // nothing here waits for them
  return { ...state, room };
};
