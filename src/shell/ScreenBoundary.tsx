import { Component, type ErrorInfo, type ReactNode } from 'react';
import { ErrorHandler, toPvError } from '~/core/errors';
import { FailureNotice } from './FailureNotice';
import { closeScreen, type ScreenType } from './screenType';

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
    return (
      <FailureNotice
        onRetry={() => this.setState({ hasFailed: false })}
        onClose={type === 'root' ? undefined : () => closeScreen(type, componentId)}
      />
    );
  }
}
