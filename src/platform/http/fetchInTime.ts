/** By default for what the start-up asks: it goes on without an answer that takes too long. */
export const fetchInTime = async (address: string, options?: RequestInit, timeLimit = 5000) => {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), timeLimit);
  try {
    const answer = await fetch(address, { ...options, signal: controller.signal });
    return { status: answer.status, text: await answer.text() };
  } finally {
    clearTimeout(timer);
  }
};
