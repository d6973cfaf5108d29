import { StyleSheet, View } from 'react-native';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import { PvImage } from '../PvImage';
import { PvText } from '../PvText';
import type { PreviewProps } from './previewProps';
import { getLoadingSize } from './previewSize';

type Props = Omit<PreviewProps, 'attachment'>;

/** Stands for a file that isn't there, or can't be read. */
export const MissingFile = ({ errorContainerStyle, ...limits }: Props) =>
  errorContainerStyle === null ? (
    <PvText title={t('FILE_NOT_FOUND')} style={[gStyles.text.gray14, gStyles.text.center]} />
  ) : (
    <View style={[styles.box, getLoadingSize(limits), errorContainerStyle]}>
      <PvImage name="noImage" aria-label={t('FILE_NOT_FOUND')} />
    </View>
  );

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 24,
    minWidth: 24,
    backgroundColor: color.background.gray,
  },
});
