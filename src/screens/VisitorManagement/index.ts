export { getVisitorFullName } from './visitorManagementHelpers';
