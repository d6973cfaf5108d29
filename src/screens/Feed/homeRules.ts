type Home = 'posts' | 'activity' | 'overview' | 'restricted';

interface Viewer {
  role?: string;
  /** The building has posts, and the user may see them. */
  seesPosts: boolean;
  seesBuilding: boolean;
}

/** What the home screen shows. Posts come first, for managers too. */
export const chooseHome = ({ role, seesPosts, seesBuilding }: Viewer): Home => {
  if (seesPosts) return 'posts';
  if (role !== 'manager') return 'activity';
  return seesBuilding ? 'overview' : 'restricted';
};
