import { useCondo } from '~/core/buildings';
import { DovraPortal } from '~/core/regions';
import { getAttachmentUri } from '~/server/attachments';

/** The address of the picture that stands for a building where it speaks itself; the selected one without an id. */
export const useAnnouncementLogo = (condoId?: string) => {
  const { condo } = useCondo(condoId);
  const file = condo?.avatar ?? condo?.logo;
  return file ? getAttachmentUri(file, file.source) : DovraPortal.getEnterpriseLogo();
};
