import { ScrollView, StyleSheet, View } from 'react-native';
import { PvPageContent } from '~/components/PvPageContent';
import { PvStarsRate } from '~/components/PvStarsRate';
import { PvText } from '~/components/PvText';
import { PvUserAvatar } from '~/components/PvUserAvatar';
import { getUserName } from '~/core/people';
import { useOneFromCollection, useRawCollection } from '~/server/meteor';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { Incident } from '../incident';
import { getRating } from '../incidentRules';

/** What occupants think of a repair. */
const IncidentFeedback = ({ incident: opened }: { incident: Incident }) => {
  const incident = useOneFromCollection('incidents', opened._id) ?? opened;
  const users = useRawCollection('users');
  const { eval: ratings = [] } = incident;
  const comments = ratings.filter(({ comment }) => comment);
  return (
    <PvPageContent border>
      <ScrollView>
        <View style={styles.summary}>
          <PvText title={t('RATING_OF_THE_INTERVENTION')} style={gStyles.text.gray14} />
          <PvStarsRate disabled size={40} rating={getRating(incident)} containerStyle={styles.stars} />
          <PvText
            title={`${ratings.length} ${t('EVALUATIONS', { count: ratings.length })}`}
            style={gStyles.text.regular14}
          />
        </View>
        {comments.map(({ userId, value, comment }, place) => (
          <View key={userId} style={[styles.rating, place < comments.length - 1 && gStyles.border.bottom]}>
            <PvUserAvatar medium forUser={users[userId]} />
            <View style={styles.words}>
              <View style={styles.author}>
                <PvText title={getUserName(users[userId])} numberOfLines={1} style={styles.name} />
                <PvStarsRate disabled size={16} rating={value} />
              </View>
              <PvText title={comment} style={gStyles.text.gray14} />
            </View>
          </View>
        ))}
      </ScrollView>
    </PvPageContent>
  );
};
export default IncidentFeedback;

const styles = StyleSheet.create({
  summary: { alignItems: 'center', gap: wx(16), padding: wx(24) },
  stars: { gap: wx(8) },
  rating: { flexDirection: 'row', gap: wx(16), padding: wx(16), backgroundColor: color.background.white },
  words: { flex: 1, gap: wx(4) },
  author: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  name: { ...gStyles.text.bold14, flex: 1 },
});
