import { t } from '~/translations';
import type { Incident } from '../incident';
import { incidentService } from '../incidentService';
import { type ActionChrome, ManagerActionPage } from './components/ManagerActionPage';

interface NoteOrQuoteProps extends ActionChrome {
  incident: Incident;
  /** False for a quote. */
  isNote: boolean;
}

/** Adds a note or a quote: what is written for the groups is all there is to it. */
const ManagerIncidentNoteOrQuote = ({ incident, isNote, ...chrome }: NoteOrQuoteProps) => {
  const add = isNote ? incidentService.CommentIncident : incidentService.DevisIncident;
  return (
    <ManagerActionPage
      chrome={chrome}
      title={t(isNote ? 'ADD_NOTE' : 'ADD_QUOTE')}
      incident={incident}
      send={(share, reminderHours) => add(incident._id, { share }, reminderHours)}
    />
  );
};
export default ManagerIncidentNoteOrQuote;
