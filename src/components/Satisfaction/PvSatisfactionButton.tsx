import { type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { useUser } from '~/core/buildings';
import { pushScreen, showModal } from '~/navigation/operations';
import type { StoredFeedback } from '~/server/feedbackService';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { PvHeader } from '../PvHeader';
import { PvImage } from '../PvImage';
import { PvSection } from '../PvSection';
import { PvStarsRate } from '../PvStarsRate';
import { PvText } from '../PvText';
import { PvTouchable, touchArea } from '../PvTouchable';
import type { RatingData } from './ratingData';

interface PvSatisfactionButtonProps {
  data: RatingData;
  /** "star" is a single star, anything else a row under a heading. */
  type?: string;
  starStyle?: StyleProp<ImageStyle>;
  /** Gets the new rating. */
  onChange?: (rating: StoredFeedback) => void;
}

/** Leads an occupant to the rating of a service. */
export const PvSatisfactionButton = ({ data, type, starStyle, onChange }: PvSatisfactionButtonProps) => {
  const { role } = useUser();
  if (role !== 'occupant') return null;
  const screen = { title: t('RATE_SERVICE'), passProps: { data, onChange } };
  if (type === 'star') {
    return (
      <PvTouchable
        aria-label={t('RATE_SERVICE')}
        onPress={() => showModal({ screen: 'modal.satisfaction', ...screen })}
        style={touchArea(20)}
      >
        <PvImage name={data.feedback ? 'starFull' : 'starGray'} size={20} style={starStyle} />
      </PvTouchable>
    );
  }
  return (
    <View>
      <PvHeader title={t('RATE_SERVICE')} />
      <PvSection borderTop borderBottom style={gStyles.utils.flex0}>
        <PvTouchable onPress={() => pushScreen({ screen: 'screen.satisfaction', ...screen })} style={styles.row}>
          <PvText title={t('YOUR_RATING')} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
          <PvStarsRate disabled size={16} rating={data.feedback?.rating} />
          <PvImage name="chevron" size={wx(16)} />
        </PvTouchable>
      </PvSection>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { ...gStyles.ph16, flexDirection: 'row', alignItems: 'center', gap: wx(8), minHeight: 44 },
});
