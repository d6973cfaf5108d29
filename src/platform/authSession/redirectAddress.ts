/** Where a sign-in page in the system's browser sends the user back to the application. */
export const redirectAddress = (applicationId: string) => `${applicationId}:/callback`;
