import { Component, type ErrorInfo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { PvButton } from '~/components/PvButton';
import { PvText } from '~/components/PvText';
import { ErrorHandler, toPvError } from '~/core/errors';
import { dismissModal, popScreen } from '~/navigation/operations';
import { color, gStyles, wx } from '~/theme';
import { t } from '~/translations';
import type { ScreenType } from './screenType';

interface Props {
  componentId: string;
  type: ScreenType;
  screenId: string;
  children: ReactNode;
}

/** Keeps a screen that fails while it is drawn from taking the others down. */
export class ScreenBoundary extends Component<Props, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    void ErrorHandler.reportScreenError(toPvError(error, this.props.screenId, componentStack ?? ''));
  }

  render() {
    const { componentId, type, children } = this.props;
    if (!this.state.hasFailed) return children;
    const close = () => (type === 'modal' ? dismissModal(componentId) : popScreen(componentId));
    return (
      <View style={styles.page} role="alert">
        <PvText title={t('UNKNOWN_ERROR')} style={[gStyles.text.regular16, gStyles.text.center]} />
        <PvButton title={t('RETRY')} onPress={() => this.setState({ hasFailed: false })} />
        {type !== 'root' && <PvButton borderFlat title={t('BACK')} onPress={close} />}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    justifyContent: 'center',
    gap: wx(16),
    padding: wx(24),
    backgroundColor: color.mainBackground,
  },
});
