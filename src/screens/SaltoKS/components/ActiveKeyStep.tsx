/*
 * Sends the stored key through the kit and shows how the search for a lock goes. How an attempt
 * ends comes as news from the kit, which moves one progress state or calls onSuccess. A failure
 * swaps the radar for a retry button, and pressing that sets the state back to looking, which
 * starts the next attempt.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { listenToKit } from '~/platform/kits';
import { findSaltoKs, type SaltoKsNews } from '~/platform/kits/saltoKs';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';
import type { Salto } from '../useSaltoConfig';
import { RadarAnimation } from './RadarAnimation';
import { accentColor, SaltoStep } from './SaltoStep';
import { StepButton } from './StepButton';

interface Props {
  salto: Salto;
  onSuccess: () => void;
}

/** Looks for a lock and presents the key to it. */
export const ActiveKeyStep = ({ salto, onSuccess }: Props) => {
  const [progress, setProgress] = useState<'looking' | 'found' | 'failed'>('looking');
  // Both ways of failing end here: bad news from the kit, and a rejected tryUnlockDoor, such as on
  // a phone that gives no id.
  const fail = (reason: unknown) => {
    console.warn('The lock did not open', reason);
    setProgress('failed');
  };
  const follow = useEffectEvent((news: SaltoKsNews) => {
    if (news.code === 'ACCEPTED') onSuccess();
    else if (news.code === 'PERIPHERAL_FOUND') setProgress('found');
    else if (['FAILURE', 'REJECTED', 'UNKNOWN_RESULT', 'ERROR'].includes(news.code)) fail(news);
  });
  // Stands before the effect that starts the attempt, since effects run in their order: the
  // listener is asked for before the first key is sent.
  useEffect(() => listenToKit(findSaltoKs, follow), []);

  const start = useEffectEvent(() => salto.saltoHelper.tryUnlockDoor(salto.config.apiPublicKey).catch(fail));
  const hasFailed = progress === 'failed';
  // Depends on hasFailed alone, so going from looking to found doesn't send the key again, while a
  // retry, from failed to looking, does.
  useEffect(() => {
    if (!hasFailed) void start();
  }, [hasFailed]);

  if (hasFailed) {
    return (
      <SaltoStep
        icon="close"
        iconColor={color.status.red}
        circle={styles.failure}
        title={t('SALTOKS__GENERIC_ERROR')}
        text={t('SALTOKS__ERROR_DESC')}
      >
        <StepButton borderFlat title={t('RETRY')} onPress={() => setProgress('looking')} />
      </SaltoStep>
    );
  }
  return (
    <View style={gStyles.utils.flex1}>
      <RadarAnimation color={accentColor} />
      <SaltoStep
        icon="keyBlue"
        title={t('SALTOKS__BADGE_ACTIVE')}
        text={progress === 'found' ? t('SALTOKS_PERIPHERAL_FOUND') : t('SALTOKS__BADGE_ACTIVE_DESC')}
      />
    </View>
  );
};

const styles = StyleSheet.create({ failure: { backgroundColor: '#FDE8E8' } });
