import { getRecurrenceInput, type Recurrence } from '~/core/recurrence';
import type { VmVisitViewFragment } from '~/graphql';
import type { UpdateVmVisitsInput, VmVisitUpdateOperationEnum, VmVisitVisitorInput } from '~/graphql/generated/schema';
import { createChanger } from '~/server/changeOnce';
import { createSender } from '~/server/sendOnce';
import { getVisitorFullName } from '../visitorManagementHelpers';
import { changeGroupVisit, changeVisit, createVisit, readMonthOf, readVisit } from '../visitService';
import type { VisitFormValues } from './visitValues';

type View = VmVisitViewFragment;

interface Sent {
  condoId: string;
  config: UpdateVmVisitsInput;
  visitor: VmVisitVisitorInput;
}

/** Whether a visit is as a form has sent it. */
const isPlanned = ({ visit }: View, { day, fields, recurrence, ...config }: UpdateVmVisitsInput) => {
  const getValue = (id: string) => visit?.fields?.find(({ fieldId }) => fieldId === id)?.value ?? '';
  const writeRule = (rule: Recurrence | null | undefined) => JSON.stringify(getRecurrenceInput(rule, day));
  return (
    visit?.startDate === day &&
    visit.startTime === config.arrivalTime &&
    visit.endTime === config.departureTime &&
    (!config.invitedBy || visit.hostId === config.invitedBy) &&
    (visit.possibleHostId || null) === (config.possibleHostId || null) &&
    fields.every(({ fieldId, value }) => getValue(fieldId) === value) &&
    writeRule(visit.recurrence) === writeRule(recurrence)
  );
};

const look = async ({ condoId, config, visitor: { visitorId, fields = null } }: Sent) => {
  const planned = await readMonthOf(condoId, config.day);
  const isMeant = ({ visitor }: View) =>
    visitorId ? visitor?._id === visitorId : getVisitorFullName(visitor) === getVisitorFullName({ fields });
  return planned.filter((view) => isMeant(view) && isPlanned(view, config));
};

/** Gives the function that plans the visit of a form, once, however many presses that takes. */
export const createVisitPlanner = () => {
  const sendOnce = createSender<View>();
  /** Somebody new whom an earlier press has saved. */
  let visitorId: string | undefined;
  return ({ visitor, ...planned }: Sent) =>
    sendOnce({
      choice: [visitor, planned],
      send: () =>
        createVisit({
          condoId: planned.condoId,
          config: { ...planned.config, visitor: { visitorId, ...visitor } },
        }),
      async look() {
        const found = await look({ ...planned, visitor });
        visitorId = found[0]?.visitor?._id;
        return found;
      },
      known: () => [], // the same visit twice is one too many
    });
};

/** The form of a new visit, for whoever has gone back to the one of the visitor. */
export interface VisitDraft {
  values?: VisitFormValues;
  /** Knows whether the visit may have been planned already. */
  planVisit?: ReturnType<typeof createVisitPlanner>;
}

/** Gives the visit as it now is on its day. */
type Change = (view: View, sent: Sent) => Promise<View>;

const change =
  (target: VmVisitUpdateOperationEnum): Change =>
  async (view, { config }) => {
    const { newEvent, event } = await changeVisit({ visitViewId: view._id, config, target });
    return newEvent ?? event ?? view; // a day of a series becomes a visit of its own
  };

/** The server doesn't give what became of the visit: it is read again. */
const changeGroup =
  (applyToAllGroup: boolean): Change =>
  async (view, { condoId, config }) => {
    const { recurrence, ...planned } = config; // a group comes once
    await changeGroupVisit({ visitViewId: view._id, config: { ...planned, applyToAllGroup } });

    const changed = await readVisit(condoId, view._id, 'network-only').catch(() => undefined);
    if (changed) return changed;
    const { day: startDate, arrivalTime: startTime, departureTime: endTime } = config;
    return { ...view, visit: view.visit && { ...view.visit, startDate, startTime, endTime } };
  };

export const createVisitChanger = (visitView: View, send: Change, merge?: (view: View, sent: Sent) => Promise<Sent>) =>
  createChanger<View, Sent>(visitView, { send, merge, look });

interface Way {
  /** None for a new visit. */
  change?: Change;
  /** Who tells that it was done: "home" is what lies under the modals, "opener" whoever waits for the answer. */
  toldBy: 'home' | 'opener';
}

/** One visit, six ways to save it. */
const ways = {
  newVisit: { toldBy: 'home' },
  newVisitForOpener: { toldBy: 'opener' },
  oneDay: { change: change('single'), toldBy: 'opener' },
  fromDayOn: { change: change('upcoming'), toldBy: 'opener' },
  oneOfGroup: { change: changeGroup(false), toldBy: 'opener' },
  wholeGroup: { change: changeGroup(true), toldBy: 'opener' },
} satisfies Record<string, Way>;

interface Meant {
  isNew: boolean;
  hasOpener: boolean;
  isSingleVisit: boolean;
  isGroupVisit: boolean;
  applyToAllGroup: boolean;
}

export const findWay = ({ isNew, hasOpener, isSingleVisit, isGroupVisit, applyToAllGroup }: Meant): Way => {
  if (isNew) return hasOpener ? ways.newVisitForOpener : ways.newVisit;
  if (isGroupVisit) return applyToAllGroup ? ways.wholeGroup : ways.oneOfGroup;
  return isSingleVisit ? ways.oneDay : ways.fromDayOn;
};
