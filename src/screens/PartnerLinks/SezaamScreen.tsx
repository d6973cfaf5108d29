import SamlIntegrationScreen from './SamlIntegrationScreen';

/** Lockers to which the concierge brings what was ordered. */
const SezaamScreen = () => <SamlIntegrationScreen samlPath="/sezaam/concierge" />;
export default SezaamScreen;
