import { Component, type ErrorInfo, type ReactNode } from 'react';
import { ErrorHandler, toPvError } from '~/core/errors';

interface Props {
  /** A function, so that reading the record here costs no more than the row either. */
  children: () => ReactNode;
}

interface State {
  draw: Props['children'];
  hasFailed: boolean;
}

const Content = ({ draw }: Pick<State, 'draw'>) => draw();

/**
 * Keeps a record that can't be drawn from taking its list along: only its own row is missing, until the list draws it
 * again.
 */
export class RowBoundary extends Component<Props, State> {
  state: State = { draw: this.props.children, hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  static getDerivedStateFromProps({ children: draw }: Props, state: State) {
    return draw === state.draw ? null : { draw, hasFailed: false };
  }

  componentDidCatch(error: unknown, { componentStack }: ErrorInfo) {
    void ErrorHandler.reportRowError(toPvError(error, '', componentStack ?? ''));
  }

  render() {
    return this.state.hasFailed ? null : <Content draw={this.state.draw} />;
  }
}
