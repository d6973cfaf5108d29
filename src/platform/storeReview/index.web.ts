/** Pages aren't rated. */
export const rateApplication = async (_androidPackage: string) => undefined;
