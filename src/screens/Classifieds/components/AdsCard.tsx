import { memo } from 'react';
import { FeedCard } from '~/components/FeedCard';
import { adsTestIds, getUserName } from '~/components/FeedCard/feedHelpers';
import { PvSocialFooter } from '~/components/PvSocialFooter';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { toCondoClock, useCondo, useUser } from '~/core/buildings';
import { pushScreen } from '~/navigation/operations';
import { useOneFromCollection } from '~/server/meteor';
import { useBlockedContent } from '~/server/usersService';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { getPriceText } from '../adsRules';
import type { ClassifiedAd } from '../classifiedsService';

interface AdsCardProps {
  data: ClassifiedAd;
  /** When the list says that the ad was posted. */
  date?: Date;
  /** For lists that hold nothing but ads. */
  hideTargetLabel?: boolean;
  isNewFeedStyle?: boolean;
}

/** An ad in a list. */
export const AdsCard = memo(({ data, date, hideTargetLabel, isNewFeedStyle }: AdsCardProps) => {
  const { _id: adsId, condoId, createdBy, attachments } = data;
  const { _id: userId, role } = useUser();
  const author = useOneFromCollection('users', createdBy);
  const price = getPriceText(data.price, useCondo(condoId).currency);
  if (useBlockedContent(adsId)) return null;

  const open = (focusKeyboard: boolean) =>
    pushScreen({ screen: 'classifieds.details', passProps: { adsId, focusKeyboard } });
  return (
    <FeedCard
      isNewFeedStyle={isNewFeedStyle}
      testIDs={adsTestIds}
      header={getUserName(author, createdBy === userId)}
      badge={<PvUserAvatar feed showOnlineStatus forUser={author} />}
      date={date && toCondoClock(date, condoId)}
      isEdit={data.editedAt ? `(${t('EDITED')})` : undefined}
      target={hideTargetLabel ? undefined : t('ADS')}
      title={data.title}
      customTitle={price ? <PvText title={price} testID={adsTestIds.customTitle} style={styles.price} /> : undefined}
      detail={data.description}
      onPress={() => open(false)}
      footer={
        <PvSocialFooter
          counter={data.commentCount}
          viewsCounter={data.viewsCount}
          hideClicks={role === 'occupant'}
          openComments={() => open(true)}
        />
      }
    >
      {attachments?.length ? <PvViewAttachmentCarousel hideFileName section="ads" attachments={attachments} /> : null}
    </FeedCard>
  );
});

const styles = { price: { ...gStyles.text.bold14, paddingHorizontal: wx(16), paddingBottom: wx(8) } };
