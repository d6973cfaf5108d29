export {
  saveAppLaunched,
  setRatingOpened,
  setRatingStore,
  setUserCancelled,
  setUserRated,
  shouldOpenRatingModal,
} from './ratingStore';
