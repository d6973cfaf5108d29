import type { ReactNode } from 'react';
import { View } from 'react-native';
import { PvSpinner } from '~/components/PvSpinner';
import { SlidingSheet } from '~/components/SlidingSheet';
import { gStyles } from '~/theme';

interface PvAttendanceBottomSheetProps {
  visible: boolean;
  children: ReactNode;
  onTouchOutside: () => void;
  loading?: boolean;
  noPaddingBottom?: boolean;
}

/** The sheet in which the attendance screens let the user choose. Its owner opens and closes it. */
export const PvAttendanceBottomSheet = ({
  visible,
  children,
  onTouchOutside,
  loading = false,
  noPaddingBottom,
}: PvAttendanceBottomSheetProps) => (
  <SlidingSheet isOpen={visible} onClose={onTouchOutside}>
    <View style={[gStyles.utils.flexShrink1, !noPaddingBottom && gStyles.pb16]}>
      {children}
      <PvSpinner visible={loading} />
    </View>
  </SlidingSheet>
);
