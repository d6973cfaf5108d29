import { useState } from 'react';
import { RemoteImage, type RemoteImageProps } from '~/platform/image';
import { ConnectionReturn } from '../ConnectionReturn';

/** A picture at an address. One that got lost is asked for again once the connection is back. */
export const RemotePicture = ({ onError, ...props }: RemoteImageProps) => {
  const [attempt, setAttempt] = useState(0);
  const [failed, setFailed] = useState<number>();
  return (
    <>
      <RemoteImage
        key={attempt}
        {...props}
        onError={(event) => {
          setFailed(attempt);
          onError?.(event);
        }}
      />
      {failed === attempt && <ConnectionReturn onReturn={() => setAttempt(attempt + 1)} />}
    </>
  );
};
