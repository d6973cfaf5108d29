/*
 * Sends the commands of the control pages to the server, one function for each mutation. Each
 * merges the target with what is to be set, passes both through `send`, and takes its own field
 * out of the answer. A rejected mutation isn't caught here, so the caller gets the rejection.
 */
import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import {
  SetScAcOffsetDocument,
  type SetScAcOffsetMutationVariables,
  SetScBlindAngleDocument,
  SetScBlindOffsetDocument,
  type SetScBlindOffsetMutationVariables,
  SetScFanModeDocument,
  type SetScFanModeMutationVariables,
  SetScLightModeDocument,
  type SetScLightModeMutationVariables,
  SetScLightOffsetDocument,
} from '~/graphql';
import { ApolloClient } from '~/server/graphql';

/** What a command sets. */
export interface Target {
  /**
   * Both ids go into the variables of each mutation, beside the value or code.
   */
  condoId: string;
  measurementId: string;
}
/** A value, or the code of a remote control. */
type Setting<Variables extends Target> = Omit<Variables, keyof Target>;

/**
 * `NoInfer` makes the document alone decide the type of the variables, so a wrong field fails to
 * compile instead of widening the type. The answer may have no data, which is why the callers read
 * their field with `?.` and may give undefined.
 */
const send = async <Data, Variables extends OperationVariables>(
  mutation: TypedDocumentNode<Data, Variables>,
  variables: NoInfer<Variables>,
) => (await ApolloClient.Client.mutate<Data, OperationVariables>({ mutation, variables })).data;

// Each gives the measurement as it is now.

export const setLight = async (target: Target, setting: Setting<SetScLightModeMutationVariables>) =>
  (await send(SetScLightModeDocument, { ...target, ...setting }))?.setScLightMode;

/**
 * Takes a bare number, as the luminosity has no code to choose instead.
 */
export const setLuminosity = async (target: Target, lightOffset: number) =>
  (await send(SetScLightOffsetDocument, { ...target, lightOffset }))?.setScLightOffset;

export const setAir = async (target: Target, setting: Setting<SetScAcOffsetMutationVariables>) =>
  (await send(SetScAcOffsetDocument, { ...target, ...setting }))?.setScAcOffset;

/**
 * The position takes `blindOffset` from a slider or `stibilMode` from a button; the angle below is
 * a mutation of its own.
 */
export const setBlind = async (target: Target, setting: Setting<SetScBlindOffsetMutationVariables>) =>
  (await send(SetScBlindOffsetDocument, { ...target, ...setting }))?.setScBlindOffset;

export const setBlindAngle = async (target: Target, blindAngle: number) =>
  (await send(SetScBlindAngleDocument, { ...target, blindAngle }))?.setScBlindAngle;

export const setFan = async (target: Target, setting: Setting<SetScFanModeMutationVariables>) =>
  (await send(SetScFanModeDocument, { ...target, ...setting }))?.setScFanMode;
