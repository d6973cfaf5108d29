type Table = Readonly<Record<string, Readonly<Record<string, unknown>>>>;

interface Access {
  condoIds: readonly string[];
  /** What the user may do, and which modules there are, by building. */
  permissions: Table;
  modules: Table;
}

interface Watched {
  condoId?: string | null;
  watchPermissions?: readonly string[];
  watchModule?: string;
}

/** Differs whenever the server would choose other entries for the user than before. */
export const describeAccess = (
  { condoId, watchPermissions = [], watchModule }: Watched,
  { condoIds, permissions, modules }: Access,
) => {
  const granted = condoIds.flatMap((id) =>
    watchPermissions.filter((right) => permissions[id]?.[right]).map((right) => `${id} ${right}`),
  );
  const available = watchModule ? condoIds.filter((id) => modules[id]?.[watchModule]) : [];
  return JSON.stringify([condoId === 'all' ? condoIds : [], available, granted]);
};
