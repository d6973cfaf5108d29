/*
 * Publishes the papers filed for a person and the useful documents of a building, and hands out
 * the content of papers. Useful documents depend on the right 'usefulDocs.see' in their building;
 * personal papers depend on who asks, through mayRead in the publications and checkPapers in the
 * methods. That somebody has read a useful document is kept as a view, from which both the badge
 * and userViews are worked out.
 */
import { extname } from 'node:path';
import { countBadge } from '../../building/badges.mts';
import { integrations } from '../../building/condos.mts';
import { files } from '../../building/files.mts';
import {
  checkPapers,
  type UsefulDocument,
  usefulDocuments,
  usefulFolders,
  userPapers,
} from '../../building/papers.mts';
import { users } from '../../building/people.mts';
import { type Asker, checkRight, hasRight } from '../../building/rights.mts';
import { addView, viewId, views } from '../../building/views.mts';
import { describePeople } from '../describePerson.mts';
import { type Caller, type Feature, method, publication } from '../feature.mts';
import { ServerError } from '../serverError.mts';
import { text } from '../shapes.mts';

/**
 * Gives the view itself or nothing, so use it only as a yes or no. It needs just a building and a
 * user, which lets describe ask it about people other than the caller.
 */
const hasRead = ({ building, user }: Asker, { _id }: UsefulDocument) => building.get(views, viewId(_id, user._id));

countBadge('usefulDocs', (asker, condoId) => {
  // Without the right the badge shows 0, even if there are unread documents.
  if (!hasRight(asker, condoId, 'usefulDocs.see')) return 0;
  return asker.building.list(usefulDocuments).filter((one) => one.condoId === condoId && !hasRead(asker, one)).length;
});

/** With those who have read it, as the servers keep it; the application only looks for its own user. */
const describe = ({ building }: Caller, document: UsefulDocument) => ({
  ...document,
  userViews: building
    .list(users)
    .filter((user) => hasRead({ building, user }, document))
    .map(({ _id }) => _id),
});

/** What was filed for somebody, for themselves and for the managers of the building where it was. */
const listPapers = (caller: Caller, userId: string) => {
  const { building, user } = caller;
  // The building must be one of the caller's own, even for their own papers: after leaving it they
  // no longer see what was filed there. A manager of a and b who asks for somebody with papers in
  // b and c gets those of b.
  const mayRead = ({ condoId }: { condoId: string }) =>
    user.condos.includes(condoId) && (userId === user._id || user.role === 'manager');
  // Whoever may not read them gets an empty list and not an error.
  return building.list(userPapers).filter((paper) => paper.userId === userId && mayRead(paper));
};

const feature: Feature = {
  publications: {
    UserDocumentsPublish: publication([], (caller) => ({ userDocuments: listPapers(caller, caller.user._id) })),
    UserDocumentsPublishManagerSide: publication([text], (caller, userId) => ({
      userDocuments: listPapers(caller, userId),
    })),
    'ged-integration-config': publication([text], ({ building, user }, condoId) => ({
      integrationConfig: building
        .list(integrations)
        .filter((one) => one.condoId === condoId && user.condos.includes(condoId)),
    })),
    'useful-documents': publication([text], (caller, condoId) => {
      // Serves documents and folders alike, as it only needs their condoId. Without the right both
      // lists are empty.
      const isHere = (one: { condoId: string }) =>
        one.condoId === condoId && hasRight(caller, condoId, 'usefulDocs.see');
      return {
        usefulDocuments: caller.building
          .list(usefulDocuments)
          .filter(isHere)
          .map((document) => describe(caller, document)),
        usefulDocumentsSections: caller.building.list(usefulFolders).filter(isHere),
      };
    }),
    'useful-document-detail': publication([text], (caller, id) => {
      const document = caller.building.get(usefulDocuments, id);
      // A list of one or none lets the two maps below work unchanged. An unknown document and a
      // forbidden one look the same to the caller.
      const found = document && hasRight(caller, document.condoId, 'usefulDocs.see') ? [document] : [];
      return {
        usefulDocuments: found.map((one) => describe(caller, one)),
        users: describePeople(
          caller,
          found.map(({ updatedBy }) => updatedBy),
        ),
      };
    }),
  },
  methods: {
    'update-useful-document-view': method([text, text], (caller, id) => {
      // The right is checked in the building of the stored document, not in one that the device
      // names, and before the view is added.
      checkRight(caller, caller.building.get(usefulDocuments, id)?.condoId, 'usefulDocs.see');
      addView(caller.building, id, caller.user._id);
    }),
    'get-ged-user-documents': method([text, text], (caller, condoId, userId) => {
      // Throws before any paper is read, where the publications would leave papers out.
      checkPapers(caller, condoId, userId);
      // The name is made of the title and the stored file's extension: "Lease" with scan.pdf
      // becomes Lease.pdf, and a file that isn't found adds no extension. The date goes out as
      // text, day first.
      return caller.building
        .list(userPapers)
        .filter((paper) => paper.userId === userId && paper.condoId === condoId)
        .map(({ title, fileId, date }) => ({
          fileName: `${title}${extname(caller.building.get(files, fileId)?.name ?? '')}`,
          fileLink: fileId,
          createdAt: date.toLocaleDateString('en-GB'),
        }));
    }),
    'get-ged-document-data': method([text, text, text], (caller, condoId, userId, fileLink) => {
      checkPapers(caller, condoId, userId);
      // The file is reached through a paper of this person, so a file id that none of their papers
      // has ends in the 404 below.
      const isTheirs = caller.building.find(userPapers, (one) => one.userId === userId && one.fileId === fileLink);
      const file = caller.building.get(files, isTheirs?.fileId);
      if (!file) throw new ServerError(404, 'No such document');
      // Text is encoded as UTF-8, so that the device gets bytes for it as well.
      return typeof file.content === 'string' ? new TextEncoder().encode(file.content) : file.content;
    }),
  },
};
export default feature;
