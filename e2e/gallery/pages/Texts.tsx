/*
 * Renders PvText once for each of its looks, with fixed titles: plain styles, terms, addresses
 * found in the text, and given words as links. There is no state, and the link presses do nothing.
 */
import { PvText } from '~/components/PvText';
import { Case } from './Case';

const noop = () => {};
/**
 * Holds a mail address and a web address in one sentence, so the hyperlink cases have both kinds
 * to deal with at once.
 */
const note = 'Write to desk@brightlane.test or see https://brightlane.test/desk for the opening hours.';

export const Texts = () => (
  <>
    <Case name="plain, bold, header, error">
      <PvText title="The lifts are checked on Thursday" />
      <PvText bold title="The lifts are checked on Thursday" />
      <PvText header title="Lifts" />
      <PvText error title="This address is not known" />
    </Case>
    <Case name="terms">
      <PvText termCondition title="By going on you accept the terms" style={{ marginLeft: 0 }} />
      <PvText termConditionRedLink title="By going on you accept the terms" style={{ marginLeft: 0 }} />
    </Case>
    <Case name="with addresses">
      <PvText hyperlink title={note} />
      <PvText hyperlink underscoredLink linkText="this page" title={note} />
    </Case>
    <Case name="with links">
      <PvText
        title="Read the terms and the policy first"
        links={[
          { link: 'terms', onPress: noop },
          { link: 'policy', onPress: noop },
        ]}
      />
    </Case>
  </>
);
