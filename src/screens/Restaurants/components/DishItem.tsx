import { StyleSheet, View } from 'react-native';
import { ImageWithLoader } from '~/components/ImageWithLoader';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import type { ScreenProps } from '~/navigation/types';
import { color, gStyles, wx } from '~/theme';
import { type AllergenOption, allergensImages } from '../allergens';
import { getNutritionSummary } from '../menuRules';
import type { Operator } from '../operators';
import type { DishRecord } from '../restaurantRecords';
import { NutritionLine } from './NutritionLine';

interface DishProps {
  dish: DishRecord;
  allergens: readonly AllergenOption[];
  onPress: () => void;
}

const Dish = ({ dish, allergens, onPress }: DishProps) => (
  <PvTouchable onPress={onPress} style={styles.card}>
    {dish.imageUrl ? (
      <ImageWithLoader thumb={dish.imageUrl} containerStyle={styles.frame} style={styles.picture} />
    ) : null}
    <View style={styles.texts}>
      <PvText title={dish.libelle} numberOfLines={1} style={gStyles.text.bold14} />
      {dish.allergenes && (
        <>
          <View style={styles.allergens}>
            {dish.allergenes.map((id) => (
              <PvImage
                key={id}
                name={allergensImages[id]}
                size={wx(16)}
                aria-label={allergens.find(({ _id }) => _id === id)?.label}
              />
            ))}
          </View>
          {getNutritionSummary(dish).map((line) => (
            <NutritionLine key={line.libelle} isSmall {...line} />
          ))}
        </>
      )}
    </View>
  </PvTouchable>
);

interface DishItemProps extends Pick<ScreenProps, 'push'> {
  data: readonly DishRecord[];
  allergens: readonly AllergenOption[];
  moduleSubName?: Operator;
}

/** The dishes of a category. One operator only names them. */
export const DishItem = ({ data, allergens, moduleSubName, push }: DishItemProps) =>
  moduleSubName === 'exalt'
    ? data
        .filter(({ libelle }) => libelle)
        .map(({ id, libelle }) => (
          <PvText key={id} title={`• ${libelle}`} numberOfLines={5} style={[gStyles.text.regular14, styles.row]} />
        ))
    : data.map((dish) => (
        <Dish
          key={dish.id}
          dish={dish}
          allergens={allergens}
          onPress={() => void push({ screen: 'rie.menuDetails', passProps: { item: dish, allergens } })}
        />
      ));

const side = wx(98);
const styles = StyleSheet.create({
  card: { ...gStyles.border.bottom, flexDirection: 'row', gap: wx(16), minHeight: 44, padding: wx(16) },
  frame: { width: side, height: side, overflow: 'hidden', borderRadius: wx(8), backgroundColor: color.background.gray },
  picture: { width: side, height: side },
  texts: { flex: 1, justifyContent: 'center', gap: wx(4) },
  allergens: { flexDirection: 'row', flexWrap: 'wrap', gap: wx(4) },
  row: { paddingVertical: wx(4), paddingHorizontal: wx(16) },
});
