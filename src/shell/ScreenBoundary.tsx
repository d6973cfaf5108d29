import { Component, type ErrorInfo, type ReactNode } from 'react';
import { ErrorHandler, toPvError } from '~/core/errors';
import { dismissModal, popScreen } from '~/navigation/operations';
import { FailureNotice } from './FailureNotice';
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
      <FailureNotice
        onRetry={() => this.setState({ hasFailed: false })}
        onClose={type === 'root' ? undefined : close}
      />
    );
  }
}
