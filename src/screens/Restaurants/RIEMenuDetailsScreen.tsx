import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ImageWithLoader } from '~/components/ImageWithLoader';
import { PvHeader } from '~/components/PvHeader';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { AllergenOption } from './allergens';
import { NutritionLine } from './components/NutritionLine';
import type { DishRecord } from './restaurantRecords';

interface SectionProps {
  title: string;
  /** Says that there is nothing. */
  none: string | false;
  note?: string;
  children: ReactNode;
}

const Section = ({ title, none, note, children }: SectionProps) => (
  <View>
    <PvHeader title={title} containerStyle={styles.header} />
    <View style={styles.section}>
      {none ? <PvText title={none} style={gStyles.text.gray14} /> : children}
      {note && <PvText title={note} style={gStyles.text.gray12} />}
    </View>
  </View>
);

interface RIEMenuDetailsScreenProps {
  item: DishRecord;
  allergens: readonly AllergenOption[];
}

/** A dish, with what is in it. */
const RIEMenuDetailsScreen = ({ item, allergens }: RIEMenuDetailsScreenProps) => {
  const { libelle, prix, allergenes = [], labels = [], imageUrl, valeursNutri = [] } = item;
  return (
    <ScrollView style={gStyles.utils.mainBackgroundFlex}>
      <View style={styles.section}>
        <PvText role="heading" title={libelle} style={gStyles.text.bold20} />
        {prix ? <PvText title={`${prix.toFixed(2)}€/h`} style={gStyles.text.regular16} /> : null}
      </View>
      <Section
        title={t('ALLERGENS_CONTAINS')}
        none={allergenes.length === 0 && t('RIE_NO_ALLERGEN')}
        note={t('ALLERGENS_NOT_LISTED')}
      >
        {allergens
          .filter(({ _id }) => allergenes.includes(_id))
          .map(({ _id, label, icon }) => (
            <View key={_id} style={styles.row}>
              <PvImage name={icon} size={wx(24)} />
              <PvText title={label} style={gStyles.text.regular14} />
            </View>
          ))}
      </Section>
      <Section title={t('CERTIFICATIONS')} none={labels.length === 0 && t('RIE_NO_CERT')}>
        {labels.map((label) => (
          <View key={label.libelle} style={styles.row}>
            <PvImage isRawUrl name={label.imageUrl} size={wx(32)} />
            <PvText
              title={[label.sigle, label.libelle].filter(Boolean).join(' - ')}
              style={[gStyles.text.regular14, gStyles.utils.flexShrink1]}
            />
          </View>
        ))}
      </Section>
      {imageUrl ? (
        <ImageWithLoader
          thumb={imageUrl}
          containerStyle={styles.frame}
          style={styles.picture}
          errorContainerStyle={[styles.frame, gStyles.utils.flexCenter]}
        />
      ) : null}
      <Section title={t('NUTRI_INFO')} none={valeursNutri.length === 0 && t('RIE_NO_NUTRI')} note={t('RIE_DRD')}>
        {valeursNutri.map((line, place) => (
          <NutritionLine key={`${place} ${line.libelle}`} {...line} />
        ))}
      </Section>
    </ScrollView>
  );
};
export default RIEMenuDetailsScreen;

const styles = StyleSheet.create({
  header: { backgroundColor: color.background.gray },
  section: { gap: wx(8), padding: wx(16) },
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(8) },
  frame: { height: wx(220), backgroundColor: color.background.gray },
  picture: { width: '100%', height: '100%' },
});
