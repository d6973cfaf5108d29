import { PvUserAvatar } from '~/components/PvUserAvatar';
import type { CondoDocument } from '~/server/meteor/documents';

/** The building as somebody who writes. */
export const CondoAvatar = ({ condo }: { condo?: CondoDocument | null }) => (
  <PvUserAvatar
    message
    defaultLogo
    loadingIndicator
    disableContactBtn
    section={condo?.logo?.source ?? 'condoLogo'}
    forUser={{ name: condo?.name, logo: condo?.logo }}
  />
);
