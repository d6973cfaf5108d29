import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { PvImage } from '~/components/PvImage';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { SlidingSheet } from '~/components/SlidingSheet';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import { AddButtons, listAdditions, type PostAdditions } from './AddButtons';

interface BottomModalProps extends PostAdditions {
  isModalVisible: boolean;
}

/** Of the sheet's handle, and of each row in it. */
const rowHeight = 44;

/** How much of the form the sheet covers while it is low. */
export const useLowHeight = () => Math.max(useWindowDimensions().height * 0.12, 2 * rowHeight + 8);

/** What can be added to a post: a row of buttons, or pulled up a list that names them. */
export const BottomModal = ({ isModalVisible, ...additions }: BottomModalProps) => {
  const { height } = useWindowDimensions();
  const low = useLowHeight();
  const [position, setPosition] = useState(0);
  const content =
    position === 0 ? (
      <View style={styles.row}>
        <PvText title={t('ADD_TO_POST')} numberOfLines={1} style={[gStyles.text.regular14, gStyles.utils.flex1]} />
        <AddButtons {...additions} />
      </View>
    ) : (
      listAdditions(additions).map(({ name, label, onPress }) => (
        <PvTouchable
          key={name}
          onPress={() => {
            setPosition(0); // what is added can be seen then
            onPress();
          }}
          style={styles.row}
        >
          <PvImage name={name} size={wx(24)} color={color.text.lightDark} />
          <PvText title={label} style={gStyles.text.regular14} />
        </PvTouchable>
      ))
    );
  return (
    <SlidingSheet
      isPartOfScreen
      isOpen={isModalVisible}
      heights={[low, Math.max(height * 0.3, 4 * rowHeight + 8)]}
      position={position}
      onPositionChange={setPosition}
      onHidden={() => setPosition(0)}
      header={content}
    />
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: wx(12), minHeight: rowHeight, paddingLeft: wx(16) },
});
