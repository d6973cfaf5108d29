import {
  CreateParkingBookingDocument,
  type CreateParkingBookingMutationVariables,
  CreateParkingVehicleDocument,
  type CreateParkingVehicleMutationVariables,
  GetParkingBookingsDocument,
  GetParkingVehiclesDocument,
} from '~/graphql';
import { ApolloClient } from '~/server/graphql';
import { createSender } from '~/server/sendOnce';
import { getDaysWithBookings, isActive } from './parkingBookings';

/** The user's vehicles as the server knows them now. */
export const readVehicles = async (condoId: string) => {
  const { data } = await ApolloClient.Client.query({
    query: GetParkingVehiclesDocument,
    variables: { condoId },
    fetchPolicy: 'network-only',
  });
  return data?.getParkingVehicles ?? [];
};

/** Reads the user's vehicles anew, for every screen that shows them. */
export const getVehicles = (condoId: string) => readVehicles(condoId).catch(() => undefined); // what is known stays

/** Gives the function that adds a vehicle: one whose answer got lost is looked for by its plate. */
export const createVehicleSender = () => {
  const sendOnce = createSender<string>();
  return (variables: CreateParkingVehicleMutationVariables) => {
    const { condoId, vehiclePlate } = variables;
    return sendOnce({
      choice: variables,
      async send() {
        const { data } = await ApolloClient.Client.mutate({ mutation: CreateParkingVehicleDocument, variables });
        return data?.createParkingVehicle?.id ?? '';
      },
      look: async () => (await readVehicles(condoId)).filter(({ plate }) => plate === vehiclePlate).map(({ id }) => id),
      known: () => [], // a plate is registered once
    });
  };
};

/** The ids of the bookings by which the user has a space on a day, as the server knows them now. */
export const findSpaces = async (condoId: string, day: string) => {
  const { data } = await ApolloClient.Client.query({
    query: GetParkingBookingsDocument,
    variables: { condoId, startDay: day, endDay: day },
    fetchPolicy: 'no-cache',
  });
  return getDaysWithBookings(data).flatMap(({ bookings }) => bookings.filter(isActive).map(({ id }) => id));
};

export const bookSpace = (variables: CreateParkingBookingMutationVariables) =>
  ApolloClient.Client.mutate({ mutation: CreateParkingBookingDocument, variables });
