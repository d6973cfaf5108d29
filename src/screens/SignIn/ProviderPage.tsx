import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LoadingWebView } from '~/components/LoadingWebView';
import { PvImage } from '~/components/PvImage';
import { PvSpinner } from '~/components/PvSpinner';
import { PvText } from '~/components/PvText';
import { PvTouchable } from '~/components/PvTouchable';
import { dismissModal } from '~/navigation/operations';
import { isRefusal, type ProviderLogin } from '~/server/signIn';
import { color, gStyles } from '~/theme';
import { t } from '~/translations';

interface ProviderPageProps {
  componentId: string;
  login: ProviderLogin;
  /** Takes the provider's answer, or nothing when there is none. */
  onDone(answer?: unknown): void;
}

/** An identity provider's own sign-in page, open until the provider has answered or the user leaves it. */
export default function ProviderPage({ componentId, login, onDone }: ProviderPageProps) {
  const isOver = useRef(false);
  const [isClosing, setIsClosing] = useState(false);

  const end = (answer?: unknown) => {
    if (isOver.current) return;
    isOver.current = true;
    onDone(answer);
  };
  // Whoever waits for the answer lets no other sign-in begin, so a page that is swiped away answers too.
  useEffect(() => () => end(), []);

  const close = (answer?: unknown) => {
    if (isOver.current) return;
    end(answer);
    setIsClosing(true);
    void dismissModal(componentId);
  };
  const follow = (url: string) => {
    const answer = login.readAnswer(url);
    if (answer || isRefusal(url)) close(answer);
  };

  return (
    <View style={gStyles.utils.flex1}>
      <PvTouchable style={styles.close} aria-label={t('CLOSE')} onPress={() => close()}>
        <PvImage name="close" color={color.text.lightGray} />
      </PvTouchable>
      {isClosing ? (
        <View style={styles.closing}>
          <PvSpinner visible isRelative containerStyle={styles.spinner} />
          <PvText title={t('REQUESTING_ACCESS_TOKEN')} style={gStyles.text.gray14} />
        </View>
      ) : (
        <LoadingWebView
          spinsOnce
          source={{ uri: login.getAuthUrl() }}
          onNavigationStateChange={({ url }) => follow(url)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  close: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  closing: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  spinner: { flex: 0 },
});
