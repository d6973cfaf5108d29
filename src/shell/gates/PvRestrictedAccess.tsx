import { useEffect } from 'react';
import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { isModuleAvailable, useCondo, usePermission, useUser } from '~/core/buildings';
import { dismissAllModals } from '~/navigation/operations';
import type { NavigationObject } from '~/navigation/types';
import { color, font, fontSize, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { createAndOpenIncident } from '../incidentFlow';

type Props = Partial<Pick<NavigationObject, 'setButtons'>>;

/** Stands in for a screen whose rights the user lacks in the selected building. */
export const PvRestrictedAccess = ({ setButtons }: Props) => {
  const { id: condoId } = useCondo();
  const isManager = useUser().role === 'manager';
  const mayWrite = usePermission('messenger.writeToManager') && isModuleAvailable('messengerGestionnaire', condoId);
  const canContact = mayWrite && !isManager && condoId;
  useEffect(() => setButtons?.([]), [setButtons]);

  const contactManager = async (id: string) => {
    await createAndOpenIncident(id);
    await dismissAllModals();
  };
  return (
    <Pressable accessible={false} style={styles.page} onPress={Keyboard.dismiss}>
      <View style={gStyles.utils.alignItemsCenter}>
        <PvImage name="restrictedAcces" size={52} />
        <PvText title={t('NO_RIGHT')} role="heading" style={styles.title} />
        <PvText title={t('NO_ACCESS_RIGHT')} style={styles.text} />
        {canContact && <PvText title={t('NO_ACCESS_CONTACT')} style={styles.text} />}
      </View>
      {canContact && (
        <PvButton title={t('CONTACT_BUILDING_MANAGER')} style={styles.button} onPress={() => contactManager(condoId)} />
      )}
    </Pressable>
  );
};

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
  button: { marginTop: wx(24), marginHorizontal: wx(54) },
});
