import type { VmVisitDeleteOperationEnum } from '~/graphql/generated/schema';
import type { VisitOccurrence } from '../visitOccurrences';
import type { VisitFormRequest } from '../visitorForms';

// The labels and questions are keys of texts.

export interface Edition extends Pick<VisitFormRequest, 'isSingleVisit' | 'isGroupVisit' | 'applyToAllGroup'> {
  label: string;
}

export interface Deletion {
  label: string;
  /** Title and text of what is asked first. */
  question?: [string, string];
  target: VmVisitDeleteOperationEnum;
  applyToAllGroup?: boolean;
}

interface Choices {
  editions: Edition[];
  deletions: Deletion[];
}

const once: Choices = {
  editions: [{ label: 'VM__EDIT_VISIT', isSingleVisit: true }],
  deletions: [
    { label: 'VM__DELETE_VISIT', question: ['VM__DELETE_VISIT_TITLE', 'VM__DELETE_VISIT_MESSAGE'], target: 'current' },
  ],
};

const repeated: Choices = {
  editions: [
    { label: 'VM__EDIT_VISIT_RECURRING_SINGLE', isSingleVisit: true },
    { label: 'VM__EDIT_VISIT_RECURRING_UPCOMING', isSingleVisit: false },
  ],
  deletions: [
    {
      label: 'VM__DELETE_VISIT_RECURRING_SINGLE',
      question: ['VM__DELETE_VISIT_RECURRING_ONE_TITLE', 'VM__DELETE_VISIT_RECURRING_ONE_MESSAGE'],
      target: 'current',
    },
    {
      label: 'VM__DELETE_VISIT_RECURRING_UPCOMING',
      question: ['VM__DELETE_VISIT_RECURRING_UPCOMING_TITLE', 'VM__DELETE_VISIT_RECURRING_UPCOMING_MESSAGE'],
      target: 'upcoming',
    },
  ],
};

const inGroup: Choices = {
  editions: [
    { label: 'VM__EDIT_VISIT', isSingleVisit: true, isGroupVisit: true, applyToAllGroup: false },
    { label: 'VM__EDIT_GROUP_VISIT', isSingleVisit: true, isGroupVisit: true, applyToAllGroup: true },
  ],
  deletions: [
    { label: 'VM__DELETE_VISIT', target: 'current', applyToAllGroup: false },
    {
      label: 'VM__DELETE_GROUP_VISIT',
      question: ['VM__DELETE_G_VISIT_CONFIRMATION_TITLE', 'VM__DELETE_G_VISIT_CONFIRMATION_DESCRIPTION'],
      target: 'current',
      applyToAllGroup: true,
    },
  ],
};

/** How a visit can be changed and deleted. On its last day, a series has none that follow. */
export const getVisitChoices = ({ date, visit }: Pick<VisitOccurrence, 'date' | 'visit'>) => {
  if (visit?.recurrence && visit.recurrence.endDate !== date) return repeated;
  return visit?.groupVisitId ? inGroup : once;
};
