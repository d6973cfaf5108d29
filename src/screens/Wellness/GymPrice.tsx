import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Loaded } from '~/components/Loaded';
import { PvHeader } from '~/components/PvHeader';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { PvWebView } from '~/components/PvWebView';
import { useCondo } from '~/core/buildings';
import { useLoadable } from '~/core/hooks';
import { color, gStyles, wx } from '~/theme';
import { type ClubPageProps, readMembership, type TextPart } from './clubProfile';
import { gymGetClubInfo } from './wellnessService';

/** The ways to be a member, with their prices. Without the club's profile, the club is asked. */
const GymPrice = ({ data, moduleNumber }: ClubPageProps) => {
  const condoId = useCondo().id ?? '';
  const club = useLoadable(async () => data ?? (await gymGetClubInfo(condoId, moduleNumber)) ?? null, [condoId]);
  const [page, setPage] = useState<string>();

  const renderPart = ({ text, look, address }: TextPart, place: number) => (
    <PvText
      key={place}
      title={text}
      role={address ? 'link' : undefined}
      onPress={address ? () => setPage(address) : undefined}
      style={address ? styles.link : styles[look]}
    />
  );
  return (
    <PvPageContent border>
      <Loaded from={club}>
        {({ membership = [] }) => (
          <ScrollView>
            {membership.map(({ title, content }) => (
              <View key={title}>
                <PvHeader title={title} />
                <View style={styles.section}>
                  {readMembership(content).map((parts, place) => (
                    <PvText key={place} title={parts.map(renderPart)} />
                  ))}
                </View>
              </View>
            ))}
          </ScrollView>
        )}
      </Loaded>
      <PvWebView
        scrollEnabled
        isVisible={Boolean(page)}
        source={{ uri: page ?? '' }}
        onClose={() => setPage(undefined)}
      />
    </PvPageContent>
  );
};
export default GymPrice;

const styles = StyleSheet.create({
  section: { gap: wx(8), padding: wx(16), backgroundColor: color.background.white },
  plain: gStyles.text.regular14,
  pale: gStyles.text.gray14,
  bold: gStyles.text.bold14,
  italic: { ...gStyles.text.regular14, fontStyle: 'italic' },
  link: { ...gStyles.text.regular14, color: color.text.lightBlue },
});
