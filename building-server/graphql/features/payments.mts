/*
 * Lists the caller's own rent invoices for a condo, with a text search and paging, and tells the
 * amount due for a user.
 */
import { rentInvoices } from '../../building/money/rentInvoices.mts';
import { checkPapers, getDueAmount } from '../../building/papers.mts';
import { toPlain } from '../../building/people.mts';
import { answer, type Feature } from '../feature.mts';
import { pageOf } from '../paging.mts';

interface InvoiceRequest {
  condoId?: string | null;
  cursor?: string | null;
  pageSize?: number | null;
  searchBy?: { text?: string | null } | null;
}

const feature: Feature = {
  UsersPaymentsList: answer(({ condoId, searchBy, ...request }: InvoiceRequest, { building, user }) => {
    const search = toPlain(searchBy?.text?.trim() ?? '');
    // Title, credit note title, number and creation time are joined into one text, so a search can
    // match any of them. Absent titles count as empty, and an empty search matches every invoice.
    const found = building
      .list(rentInvoices)
      .filter((invoice) => invoice.userId === user._id && invoice.condoId === condoId)
      .filter(({ title = '', creditNoteTitle = '', invoiceNumber, createdAt }) =>
        toPlain([title, creditNoteTitle, invoiceNumber, createdAt].join(' ')).includes(search),
      );
    return pageOf(['payments', condoId, search], found, request);
  }),
  gedDueAmount: answer(({ condoId, userId }: { condoId: string; userId: string }, caller) => {
    // The userId comes from the request, so checkPapers has to run before the amount is looked up.
    checkPapers(caller, condoId, userId);
    return { codbai: 'B-1042', codimm: 'I-7', amount: getDueAmount(caller.building, condoId, userId) };
  }),
};
export default feature;
