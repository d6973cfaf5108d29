import { Fragment, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { PvButton } from '~/components/PvButton';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useCondoColors } from '~/core/buildings';
import { applySolidOpacityColor, getTextColor } from '~/core/colors';
import { BuildInfo } from '~/core/config';
import { gStyles, wx } from '~/theme';
import { t } from '~/translations';

export interface PermissionUse {
  text: string;
  /** Name of a picture. */
  icon: string;
}

interface Props {
  /** What the permission is for. */
  description?: string;
  options?: PermissionUse[];
  onNext?: () => void;
  /** The user went back instead. */
  onLeave?: () => void;
}

/** The application's name stands out in the building's colour. */
const Description = ({ text, color }: { text: string; color: string }) => (
  <PvText
    role="heading"
    style={gStyles.text.bold18}
    title={text.split(BuildInfo.NAME).map((part, index) => (
      <Fragment key={index}>
        {index > 0 && <Text style={{ color }}>{BuildInfo.NAME}</Text>}
        {part}
      </Fragment>
    ))}
  />
);

/** Explains what a permission is for, before the phone itself asks for it. */
const PermissionRequestScreen = ({ description = '', options = [], onNext, onLeave }: Props) => {
  const { primary } = useCondoColors();
  const leave = useRef(onLeave);
  useEffect(() => () => leave.current?.(), []);
  const next = () => {
    leave.current = undefined;
    onNext?.();
  };
  return (
    <SafeAreaView style={gStyles.utils.flex1}>
      <ScrollView contentContainerStyle={styles.page}>
        <View style={styles.body}>
          <Description text={description} color={getTextColor(primary)} />
          <View style={styles.options}>
            {options.map(({ text, icon }) => (
              <View key={text} style={styles.option}>
                <View style={[styles.icon, { backgroundColor: applySolidOpacityColor(primary, 35) }]}>
                  <PvImage name={icon} size={wx(40)} />
                </View>
                <PvText
                  title={text}
                  style={[gStyles.text.regular14, gStyles.utils.flex1, { color: getTextColor(primary) }]}
                />
              </View>
            ))}
          </View>
        </View>
        <PvButton title={t('NEXT')} onPress={next} />
      </ScrollView>
    </SafeAreaView>
  );
};
export default PermissionRequestScreen;

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: wx(24) },
  body: { flex: 1, justifyContent: 'center', gap: wx(24), paddingBottom: wx(24) },
  options: { gap: wx(16) },
  option: { flexDirection: 'row', alignItems: 'center', gap: wx(20) },
  icon: { width: wx(60), height: wx(60), borderRadius: wx(50), alignItems: 'center', justifyContent: 'center' },
});
