import { StyleSheet, View } from 'react-native';
import { isEdited } from '~/components/FeedCard/feedHelpers';
import { PvAuthorHeader } from '~/components/PvAuthorHeader';
import { PvMarkDownPreview } from '~/components/PvMarkDownPreview';
import { PvSocialFooter } from '~/components/PvSocialFooter';
import { PvText } from '~/components/PvText';
import { PvViewAttachmentCarousel } from '~/components/PvViewAttachmentCarousel';
import { toCondoClock, useCondo, useCondoColors, useUser } from '~/core/buildings';
import { getToneOn } from '~/core/colors';
import type { UserDocument } from '~/server/meteor/documents';
import { gStyles, wx } from '~/theme';
import { getPriceText } from '../adsRules';
import type { ClassifiedAd } from '../classifiedsService';

/** The whole ad, above its answers. */
export const AdBlock = ({ ad, author }: { ad: ClassifiedAd; author?: UserDocument }) => {
  const { condoId, createdAt, editedAt, attachments } = ad;
  const { currency } = useCondo(condoId);
  const { primary } = useCondoColors();
  const isOccupant = useUser().role === 'occupant';
  return (
    <View style={gStyles.border.bottom}>
      <PvAuthorHeader
        user={author}
        date={toCondoClock(editedAt ?? createdAt, condoId)}
        edited={isEdited(createdAt, editedAt)}
        nameTestID="ad-author-label"
        dateTestID="ad-date-label"
      />
      <View style={styles.words}>
        <PvText hyperlink role="heading" title={ad.title} testID="ad-title-label" style={gStyles.text.bold16} />
        <View style={[styles.price, { backgroundColor: primary }]}>
          <PvText
            title={getPriceText(ad.price, currency) ?? 'NC'}
            testID="ad-price-label"
            style={[gStyles.text.boldWhite14, { color: getToneOn(primary) }]}
          />
        </View>
        <PvMarkDownPreview isMarginVerticalEnabled markdownText={ad.description} />
      </View>
      {attachments?.length ? (
        <PvViewAttachmentCarousel hideFileName section="ads" margin={16} attachments={attachments} />
      ) : null}
      <PvSocialFooter counter={ad.commentCount} viewsCounter={ad.viewsCount} hideClicks={isOccupant} />
    </View>
  );
};

const styles = StyleSheet.create({
  words: { ...gStyles.ph16, gap: wx(8), paddingBottom: wx(8) },
  price: { alignSelf: 'flex-start', paddingHorizontal: wx(12), paddingVertical: wx(4), borderRadius: wx(16) },
});
