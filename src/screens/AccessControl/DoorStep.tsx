import { StyleSheet, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { useAnnouncement } from '~/components/useAnnouncement';
import { color, wx } from '~/theme';
import { t } from '~/translations';

const looks = {
  opening: { image: 'key', backgroundColor: color.customColor.washed },
  opened: { image: 'tick', backgroundColor: color.status.green },
  failed: { image: 'closeCircle', backgroundColor: color.status.red },
};

interface Props {
  step: keyof typeof looks;
  /** Keys of texts. */
  title: string;
  subtitle?: string;
}

/** How far the opening of a door is, large enough to be seen while the phone is held to a reader. Lies in a `LiveView`. */
export const DoorStep = ({ step, title, subtitle }: Props) => {
  const { image, backgroundColor } = looks[step];
  useAnnouncement([title, subtitle].flatMap((key) => (key ? t(key) : [])).join('\n'));
  return (
    <View style={styles.step}>
      <View style={[styles.circle, { backgroundColor }]}>
        <PvImage name={image} size={wx(48)} color={color.text.primary} />
      </View>
      <PvText bold title={t(title)} style={styles.centred} />
      {subtitle ? <PvText title={t(subtitle)} style={[styles.centred, styles.subtitle]} /> : null}
    </View>
  );
};

const styles = StyleSheet.create({
  step: { alignItems: 'center', gap: wx(16) },
  circle: { width: wx(120), height: wx(120), borderRadius: wx(60), alignItems: 'center', justifyContent: 'center' },
  centred: { textAlign: 'center' },
  subtitle: { color: color.text.secondary },
});
