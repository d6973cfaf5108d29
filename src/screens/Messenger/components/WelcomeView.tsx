import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvPageContent } from '~/components/PvPageContent';
import { PvText } from '~/components/PvText';
import { useCondo } from '~/core/buildings';
import type { ScreenProps } from '~/navigation/types';
import { wx } from '~/theme';
import { t } from '~/translations';
import { bubbleStyles } from './bubbleStyles';
import { CondoAvatar } from './CondoAvatar';

interface WelcomeViewProps extends Pick<ScreenProps, 'setNavSubtitle'> {
  condoId?: string | null;
}

/** How a building greets those who open the messenger; nobody can answer. */
export const WelcomeView = ({ condoId, setNavSubtitle }: WelcomeViewProps) => {
  const { condo } = useCondo(condoId ?? undefined);
  useEffect(() => setNavSubtitle(''), []);
  return (
    <PvPageContent border style={styles.page}>
      <View style={bubbleStyles.row}>
        <CondoAvatar condo={condo} />
        <View style={[bubbleStyles.bubble, bubbleStyles.pointsLeft]}>
          <PvText bold title={condo?.name} />
          <PvText hyperlink title={t('MESSENGER__WELCOME_MESSAGE')} />
        </View>
      </View>
    </PvPageContent>
  );
};

const styles = StyleSheet.create({ page: { justifyContent: 'flex-end', padding: wx(16) } });
