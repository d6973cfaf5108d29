import type { ErrorLike, OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useLazyQuery, useMutation, useQuery, useSubscription } from '@apollo/client/react';
import { useCallback, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';

interface Callbacks<Data> {
  /** Called with each complete answer, from the server or, after a change, from the cache. */
  onCompleted?: (data: Data) => void;
  onError?: (error: ErrorLike) => void;
}
interface State<Data> {
  data?: Data;
  error?: ErrorLike;
  loading: boolean;
}
/** What a query run by hand resolves with; it never rejects. */
type Answer<Data> = Pick<State<Data>, 'data' | 'error'>;

/** The options may be left out when no variable is required. */
type Options<Variables, Given> = Record<never, never> extends Variables ? [options?: Given] : [options: Given];

const useCallbacks = <Data>({ onCompleted, onError }: Callbacks<Data>, { data, error, loading }: State<Data>) => {
  const tellData = useEffectEvent((answer: Data) => onCompleted?.(answer));
  const tellError = useEffectEvent((failure: ErrorLike) => onError?.(failure));
  useEffect(() => {
    if (loading) return;
    if (error) tellError(error);
    else if (data !== undefined) tellData(data);
  }, [data, error, loading]);
};

export const hookOfQuery =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (...[options]: Options<Variables, useQuery.Options<Data, Variables> & Callbacks<Data>>) => {
    const { onCompleted, onError, ...others } = options ?? ({} as NonNullable<typeof options>);
    // Nobody asks for parts of an answer, so what is there is complete.
    const result = useQuery(document, others as never) as useQuery.Result<Data, Variables, 'empty' | 'complete'>;
    useCallbacks({ onCompleted, onError }, result as State<Data>);
    return result;
  };

/** The variables that are left to give when some are given to the hook. */
type Missing<Variables, Preset> = Omit<Variables, keyof Preset> & Partial<Variables>;
type Run<Data, Variables> = (...options: Options<Variables, { variables: Variables }>) => Promise<Answer<Data>>;

export const hookOfLazyQuery =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  <Preset extends Partial<Variables> = Record<never, never>>({
    variables,
    onCompleted,
    onError,
    ...options
  }: useLazyQuery.Options<Data, Variables> & Callbacks<Data> & { variables?: Preset } = {}) => {
    const [execute, result] = useLazyQuery(document, options as never);
    useCallbacks({ onCompleted, onError }, result as State<Data>);
    const preset = useRef(variables);
    useLayoutEffect(() => {
      preset.current = variables;
    });
    const run = useCallback(
      async (given?: { variables: object }): Promise<Answer<Data>> => {
        try {
          // Retained, or the answer is lost when the query runs again or the screen closes meanwhile.
          const answer = await execute({ variables: { ...preset.current, ...given?.variables } } as never).retain();
          return answer as Answer<Data>;
        } catch (error) {
          return { error: error as ErrorLike };
        }
      },
      [execute],
    );
    return [run as Run<Data, Missing<Variables, Preset>>, result as useLazyQuery.Result<Data, Variables>] as const;
  };

export const hookOfMutation =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (options?: useMutation.Options<Data, Variables>) =>
    useMutation(document, options as never) as unknown as useMutation.ResultTuple<Data, Variables>;

export const hookOfSubscription =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (...[options]: Options<Variables, useSubscription.Options<Data, Variables>>): useSubscription.Result<Data> =>
    useSubscription(document, options as never);
