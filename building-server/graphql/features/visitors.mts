/*
 * Answers the queries and mutations about a condo's visitors. Each answer is wrapped in answerWith
 * and asks for the same right, 'visitorManagement.see', the ones that write included. Both saving
 * mutations go through keepVisitor, and every visitor that leaves here has passed through
 * describeVisitor.
 */
import type { SetVmVisitorInput, VmVisitorListInput } from '../../../src/graphql/generated/schema.ts';
import { newestFirst } from '../../building/days.mts';
import { idOf } from '../../building/ids.mts';
import { visitorSettingsOf } from '../../building/visitors/visitorSettings.mts';
import { searchNameOf, toSearchName, visitors } from '../../building/visitors/visitors.mts';
import { type Caller, findIn } from '../caller.mts';
import { answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';
import { describeVisitor, keepVisitor } from '../visitorVisits.mts';

/**
 * getVmVisitor and updateVmVisitor both look a visitor up here, by condo as well as id. The update
 * hands the record on to keepVisitor as a fourth argument, which createVmVisitor leaves out.
 */
const findVisitor = (caller: Caller, condoId: string, id: string) => findIn(caller, visitors, condoId, id, 'visitor');

interface Visitors {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: VmVisitorListInput | null;
}

const feature: Feature = {
  vmVisitorList: answerWith('visitorManagement.see', ({ condoId, searchBy, ...page }: Visitors, { building }) => {
    // The search text is normalised once, ahead of the filter, and compared as a substring with
    // searchNameOf, so part of a name is enough.
    const text = toSearchName(searchBy?.text ?? '');
    const found = building
      .list(visitors)
      .filter((visitor) => visitor.condoId === condoId)
      .filter((visitor) => searchNameOf(visitor).includes(text))
      .sort(newestFirst);
    // `page` holds what remains of the arguments, cursor and pageSize. The whole filtered list is
    // sorted and described before it is cut.
    return pageOf(['visitors', condoId, searchBy], found.map(describeVisitor), page);
  }),
  // The application also asks when it knows no visitor.
  getVmVisitor: answerWith('visitorManagement.see', ({ condoId, id }: { condoId: string; id: string }, caller) =>
    id ? describeVisitor(findVisitor(caller, condoId, id)) : null,
  ),
  createVmVisitor: answerWith(
    'visitorManagement.see',
    ({ condoId, config }: { condoId: string; config: SetVmVisitorInput }, caller) =>
      describeVisitor(keepVisitor(caller, condoId, config.fields)),
  ),
  updateVmVisitor: answerWith(
    'visitorManagement.see',
    ({ condoId, id, config }: { condoId: string; id: string; config: SetVmVisitorInput }, caller) =>
      describeVisitor(keepVisitor(caller, condoId, config.fields, findVisitor(caller, condoId, id))),
  ),
  getVmSettings: answerWith('visitorManagement.see', ({ condoId }: { condoId: string }) => ({
    _id: idOf(`visitor settings ${condoId}`),
    condoId,
    attachments: [],
    ...visitorSettingsOf(condoId),
  })),
};
export default feature;
