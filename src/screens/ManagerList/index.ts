export { AccountFields } from './components/AccountFields';
export { PersonPage } from './components/PersonPage';
export { PersonRow } from './components/PersonRow';
export { PlaceList, PlaceSelect } from './components/PlaceList';
export { beginAccount, describeAccount, findAccountFaults, type NewAccount } from './newAccount';
export { getCondoListProps } from './personRules';
