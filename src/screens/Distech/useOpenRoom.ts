import { useEffect, useState } from 'react';
import { useStream } from '~/server/meteor/hooks';
import { getFavoriteDevices } from './distechService';
import { OpenRoom } from './OpenRoom';

type Room = ConstructorParameters<typeof OpenRoom>;

/** The connected room, for as long as its screen is there. */
export const useOpenRoom = (condoId: string, ...[device, uuids, values]: Room) => {
  const [room] = useState(() => new OpenRoom(device, uuids, values));
  const state = useStream(room.state, () => room.current);
  const [isLoading, setLoading] = useState(true);
  useEffect(() => {
    let isOver = false;
    room.open();
    void getFavoriteDevices(condoId).then(() => {
      if (isOver) return;
      setLoading(false);
      room.follow();
    });
    return () => {
      isOver = true;
      room.close();
    };
  }, [room, condoId]);
  return { ...state, room, isLoading };
};
