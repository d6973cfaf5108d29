import { createDovraDate, readDate } from '~/core/dates';
import { t } from '~/translations';
import { isPublished, type KesuPost } from './kesuPost';

/** A post that was planned is younger than its last change until it comes out. */
const isEditedSince = ({ postedAt, updatedAt }: Pick<KesuPost, 'postedAt' | 'updatedAt'>) =>
  Boolean(postedAt && updatedAt) && readDate(postedAt).valueOf() < readDate(updatedAt).valueOf();

/** When a post came out, as "3 hours ago", and whether it was changed since. */
export const describePostTime = (post: Pick<KesuPost, 'schedule' | 'postedAt' | 'updatedAt'>) => {
  const time = isPublished(post)
    ? createDovraDate(post.postedAt ?? undefined).fromNow()
    : t('KESU__SCHEDULED_PUBLICATION');
  return isEditedSince(post) ? `${time} (${t('EDITED')})` : time;
};
