import { useAttempt } from '~/core/hooks';
import type { ToastRef } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { UsersService, useIsFavorite } from '~/server/usersService';
import { wx } from '~/theme';
import { t } from '~/translations';
import { PvImage } from './PvImage';
import { PvTouchable, touchArea } from './PvTouchable';

const isSomebodyElse = (userId?: string): userId is string => Boolean(userId) && userId !== Meteor.userId;

const Star = ({ userId }: { userId: string }) => {
  const [isFavorite] = useIsFavorite(userId);
  return isFavorite ? <PvImage name="starFull" size={wx(16)} aria-label={t('FAVORITE')} /> : null;
};

/** Marks somebody whom the user has starred. */
export const DovraFavoriteComponent = ({ userId }: { userId?: string }) =>
  isSomebodyElse(userId) ? <Star userId={userId} /> : null;

interface StarButtonProps {
  userId: string;
  /** Shows why the server refused. */
  toastRef?: ToastRef;
}

const StarButton = ({ userId, toastRef }: StarButtonProps) => {
  const [isFavorite] = useIsFavorite(userId);
  const { isBusy, attempt } = useAttempt();
  return (
    <PvTouchable
      aria-label={t('FAVORITE')}
      aria-pressed={Boolean(isFavorite)}
      disabled={isBusy}
      onPress={() => attempt(() => UsersService.toggleFavorite(userId, toastRef))}
      style={touchArea(wx(24))}
    >
      <PvImage name={isFavorite ? 'starFull' : 'starEmpty'} size={wx(24)} />
    </PvTouchable>
  );
};

/** Stars somebody, or takes the star back. */
export const DovraFavoriteButton = ({ userId, toastRef }: Partial<StarButtonProps>) =>
  isSomebodyElse(userId) ? <StarButton userId={userId} toastRef={toastRef} /> : null;
