import { useEffect } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import type { NavigationObject } from '~/navigation/types';
import { color, font, fontSize, gStyles, wx } from '~/theme';
import { t } from '~/translations';

type Props = Partial<Pick<NavigationObject, 'setButtons'>>;

/** Stands in for a screen whose rights the user lacks in the selected building. */
export const PvRestrictedAccess = ({ setButtons }: Props) => {
  useEffect(() => setButtons?.([]), [setButtons]);
  return (
    <Pressable accessible={false} style={styles.page} onPress={Keyboard.dismiss}>
      <View style={gStyles.utils.alignItemsCenter}>
        <PvImage name="restrictedAcces" size={52} />
        <PvText title={t('NO_RIGHT')} role="heading" style={styles.title} />
        <PvText title={t('NO_ACCESS_RIGHT')} style={styles.text} />
      </View>
    </Pressable>
  );
};
export default PvRestrictedAccess;

const styles = StyleSheet.create({
  page: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: wx(16),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: color.cardBorder,
    backgroundColor: color.mainBackground,
  },
  title: {
    marginTop: 11,
    marginBottom: 13,
    fontFamily: font.main.bolder,
    fontSize: fontSize.FONT_SIZE_MEDIUM,
    color: color.text.primary,
    textAlign: 'center',
  },
  text: {
    marginTop: 10,
    fontFamily: font.main.regular,
    fontSize: fontSize.FONT_SIZE_SMALL,
    color: color.text.primary,
    textAlign: 'center',
  },
});
