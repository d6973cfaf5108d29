import { dayAfter, today } from '../../building/days.mts';
import { idOf } from '../../building/ids.mts';
import { checkPapers, getDueAmount } from '../../building/papers.mts';
import { answer, type Feature } from '../feature.mts';

const feature: Feature = {
  UsersPaymentsList: answer(({ condoId }: { condoId?: string | null }, { user }) => ({
    _id: idOf(`payments ${condoId}`),
    count: 1,
    page: {
      items: [
        {
          _id: idOf(`invoice ${condoId}`),
          userId: user._id,
          condoId,
          type: 'invoice',
          hasRent: true,
          title: 'Rent',
          status: 'paid',
          priceSummary: { totalExclVat: 80_000, totalInclVat: 96_000 },
          createdAt: dayAfter(today(), -20),
        },
      ],
      data: {},
    },
  })),
  gedDueAmount: answer(({ condoId, userId }: { condoId: string; userId: string }, caller) => {
    checkPapers(caller, condoId, userId);
    return { codbai: 'B-1042', codimm: 'I-7', amount: getDueAmount(caller.building, condoId, userId) };
  }),
};
export default feature;
