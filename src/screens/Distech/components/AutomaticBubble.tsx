import { PvMenuBubble } from '~/components/PvMenuBubble';
import { AutoMode } from '~/platform/kits/distech';
import { gStyles } from '~/theme';
import { t } from '~/translations';

/** Hands a function over to the room itself; nothing where the room can't do that. */
export const AutomaticBubble = ({ mode, onPress }: { mode?: AutoMode; onPress: () => void }) =>
  mode === AutoMode.NotSupported ? null : (
    <PvMenuBubble
      noShadow
      containerStyle={gStyles.utils.jcCenter}
      bubbleObject={{
        image: 'automatic',
        'aria-label': t('AUTOMATIC_MODE'),
        isSelected: mode === AutoMode.Full,
        onPress,
      }}
    />
  );
