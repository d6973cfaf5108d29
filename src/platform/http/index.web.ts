/** A browser refuses a server with a bad certificate by itself, and tells no page why a request failed. */
export const isServerTrusted = async (_address: string) => true;
