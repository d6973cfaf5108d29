import { useState } from 'react';
import { useUser } from '~/core/buildings';
import { changeFilters, filtersOfNextCondo, firstFilters, type TicketFilters } from './ticketFilters';

/** What the list of a building asks for. */
export const useTicketFilters = (condoId: string) => {
  const isManager = useUser().role === 'manager';
  const [state, setState] = useState({ condoId, filters: firstFilters });
  if (state.condoId !== condoId) {
    const { filters } = state;
    setState({ condoId, filters: isManager ? { ...filtersOfNextCondo, text: filters.text } : filters });
  }
  /** What was typed belongs to the search line, and only changes with it. */
  const setFilters = (next: TicketFilters) =>
    setState(({ filters: { text } }) => ({ condoId, filters: { ...next, text } }));
  const search = (text: string) =>
    setState(({ filters }) => ({ condoId, filters: changeFilters(filters, { text: text.trim() }) }));
  return { filters: changeFilters(state.filters, {}), setFilters, search };
};
