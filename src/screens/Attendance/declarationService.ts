import {
  GetBuildingOccupationDocument,
  GetMyAttendancesDocument,
  GetRemainingDaysForUserAndPolicyDocument,
  SetUserAttendanceDocument,
} from '~/graphql';
import { ApolloClient, handleApolloError } from '~/server/graphql';
import { Meteor } from '~/server/meteor';
import { SendingDoubt, sendChange } from '~/server/sendOnce';
import { compareAttendances, getMonthRange, toStatusList, toWholeDay } from './attendanceRules';
import type { DayStatus } from './attendanceTypes';

// What a declaration changes beside the days themselves, which come with the answer.
const affected = ['getBuildingOccupation', 'getBuildingsOccupation', 'getRemainingDaysForUserAndPolicy'];

/** Asks again how full the buildings are, and how many days are left. */
export const refreshOccupation = () => {
  const isAffected = ({ queryName = '' }: { queryName?: string }) => affected.includes(queryName);
  ApolloClient.Client.refetchQueries({ include: 'active', onQueryUpdated: isAffected }).catch(() => undefined);
};

/**
 * Declares the same for some days, unless it is what the user saw there before. Gives the text that tells why the server
 * has refused, and rejects when nobody knows whether it was done.
 */
export const declareDays = async (
  condoId: string,
  days: readonly string[],
  value: DayStatus,
  before: DayStatus,
): Promise<string | null> => {
  const declared = toWholeDay(value);
  if (days.length === 0 || compareAttendances(declared, before)) return null;
  try {
    const variables = { condoId, days: [...days], status: toStatusList(declared) };
    await sendChange(() => ApolloClient.Client.mutate({ mutation: SetUserAttendanceDocument, variables }));
  } catch (error) {
    if (error instanceof SendingDoubt) throw error;
    return handleApolloError(error);
  }
  return null;
};

/** What a company's policy still leaves the user in the period that holds a day. */
export const readRemainingDays = async (policyId: string, startPeriod: string) => {
  const { data } = await ApolloClient.Client.query({
    query: GetRemainingDaysForUserAndPolicyDocument,
    variables: { policyId, startPeriod, userId: Meteor.userId },
    fetchPolicy: 'no-cache',
  });
  return data?.query;
};

/** Has a month, "YYYY-MM", in the cache before somebody turns to it, who then asks again and is told of a failure. */
export const prefetchMonth = (condoId: string, month: string) => {
  const variables = { condoId, ...getMonthRange(month) };
  for (const query of [GetMyAttendancesDocument, GetBuildingOccupationDocument]) {
    ApolloClient.Client.query({ query, variables }).catch(() => undefined);
  }
};
