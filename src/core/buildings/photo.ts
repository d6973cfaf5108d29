import { appConfig } from '~/core/config';

/** The address of a building's photo, if it has one. */
export const getCondoPhotoURL = ({ photo }: { photo?: { fileId: string } | null }) =>
  photo ? `${appConfig().api_server}/files/condo-photo/${photo.fileId}?size=large` : undefined;
