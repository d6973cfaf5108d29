export { channel } from './channels';
export { collection } from './collectionNames';
export { withoutNulls } from './collections/withoutNulls';
export { isMeteorError, MeteorError } from './connection/Calls';
export { autoSub } from './containers/autoSub';
export { connectMeteor } from './containers/connectMeteor';
export { kompose } from './containers/kompose';
export { findOneDocument, queryCollection, rawCollection, subscribeTo } from './containers/specification';
export {
  useCollection,
  useMeteorSub,
  useOneFromCollection,
  usePublication,
  useRawCollection,
  useStream,
} from './hooks';
export { reducer } from './reducer';
export { getMeteor, isConnectionLost, Meteor, untilConnected } from './singleton';
