interface JoinedBuilding {
  condoId: string;
  /** The user's company there; the empty text until it is chosen. */
  companyId: string;
}

export interface OfferedBuilding {
  _id: string;
  name: string | null;
  companies: { _id: string; name: string | null }[] | null;
}

export interface JoinForm {
  buildings: JoinedBuilding[];
}

/** The buildings once one was ticked or unticked. Where there is only one company, it is the user's. */
export const toggleBuilding = (joined: readonly JoinedBuilding[], { _id, companies }: OfferedBuilding) => {
  const others = joined.filter(({ condoId }) => condoId !== _id);
  if (others.length < joined.length) return others;
  const [only, second] = companies ?? [];
  return [...joined, { condoId: _id, companyId: (!second && only?._id) || '' }];
};

/** What is missing needs no text: the fields have their star. */
export const validateJoin = ({ buildings }: JoinForm) => ({
  ...(buildings.length === 0 && { buildings: '' }),
  ...Object.fromEntries(
    buildings.flatMap(({ companyId }, index) => (companyId ? [] : [[`buildings.${index}.companyId`, '']])),
  ),
});
