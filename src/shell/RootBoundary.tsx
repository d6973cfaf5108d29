import { Component, type ReactNode } from 'react';
import { ErrorHandler } from '~/core/errors';
import { codePushRestartApp } from '~/core/updates';
import { uncoverApplication } from '~/platform/updates';
import { FailureNotice } from './FailureNotice';

/** Hands what fails outside of every screen to the error handler: phones would end the application without a word. */
export class RootBoundary extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  componentDidCatch(error: unknown) {
    uncoverApplication();
    ErrorHandler.globalErrorHandler(error, true);
  }

  render() {
    return this.state.hasFailed ? <FailureNotice onRetry={() => codePushRestartApp(true)} /> : this.props.children;
  }
}
