import type { SetVmVisitorInput, VmVisitorListInput } from '../../../src/graphql/generated/schema.ts';
import { idOf } from '../../building/ids.mts';
import { toPlain } from '../../building/people.mts';
import { searchNameOf, visitors } from '../../building/visitors.mts';
import { type Caller, findIn } from '../caller.mts';
import { answerWith, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';
import { describeVisitor, keepVisitor } from '../visitorVisits.mts';

const findVisitor = (caller: Caller, condoId: string, id: string) => findIn(caller, visitors, condoId, id, 'visitor');

const field = (name: string, fieldType: string, isMandatory: boolean) => ({
  _id: name,
  name,
  fieldType,
  isMandatory,
  isEnabled: true,
  isDefault: true,
  values: [],
});

interface Visitors {
  condoId: string;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: VmVisitorListInput | null;
}

const feature: Feature = {
  vmVisitorList: answerWith('visitorManagement.see', ({ condoId, searchBy, ...page }: Visitors, { building }) => {
    const text = toPlain(searchBy?.text ?? '');
    const found = building
      .list(visitors)
      .filter((visitor) => visitor.condoId === condoId)
      .filter((visitor) => toPlain(searchNameOf(visitor)).includes(text));
    return pageOf(['visitors', condoId, searchBy], found.map(describeVisitor), page);
  }),
  // The application also asks when it knows no visitor.
  getVmVisitor: answerWith('visitorManagement.see', ({ condoId, id }: { condoId: string; id: string }, caller) =>
    id ? describeVisitor(findVisitor(caller, condoId, id)) : null,
  ),
  createVmVisitor: answerWith(
    'visitorManagement.see',
    ({ condoId, config }: { condoId: string; config: SetVmVisitorInput }, caller) =>
      describeVisitor(keepVisitor(caller, condoId, config)),
  ),
  updateVmVisitor: answerWith(
    'visitorManagement.see',
    ({ condoId, id, config }: { condoId: string; id: string; config: SetVmVisitorInput }, caller) =>
      describeVisitor(keepVisitor(caller, condoId, { ...findVisitor(caller, condoId, id), ...config })),
  ),
  getVmSettings: answerWith('visitorManagement.see', ({ condoId }: { condoId: string }) => ({
    _id: idOf(`visitor settings ${condoId}`),
    condoId,
    attachments: [],
    visitorFields: [
      field('firstName', 'text', true),
      field('lastName', 'text', true),
      field('email', 'email', true),
      field('phone', 'phone', false),
      field('language', 'language', false),
    ],
    visitsFields: [],
  })),
};
export default feature;
