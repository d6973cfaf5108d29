const timeLimit = 5000;

/** For what the start-up asks: it goes on without an answer that takes too long. */
export const fetchInTime = async (address: string, headers?: Record<string, string>) => {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), timeLimit);
  try {
    const answer = await fetch(address, { headers, signal: controller.signal });
    return { status: answer.status, text: await answer.text() };
  } finally {
    clearTimeout(timer);
  }
};
