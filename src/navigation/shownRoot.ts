import { BehaviorSubject } from 'rxjs';

/** The screen id of the root that is shown; an empty text before the first one, and while another is under way. */
export const shownRoot = new BehaviorSubject('');
