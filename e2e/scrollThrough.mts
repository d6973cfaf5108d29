import type { Locator } from 'playwright-core';

/** Scrolls through the gallery's long list: how many rows were drawn at most, and the longest task in milliseconds. */
export const scrollThrough = (longList: Locator) =>
  longList.evaluate(async (list) => {
    const scroller = [...list.querySelectorAll('*')].find((one) => getComputedStyle(one).overflowY === 'auto') ?? list;
    let longestTask = 0;
    const observer = new PerformanceObserver((entries) => {
      longestTask = Math.max(longestTask, ...entries.getEntries().map(({ duration }) => duration));
    });
    observer.observe({ type: 'longtask' });
    let drawn = 0;
    scroller.scrollTop = 0;
    while (scroller.scrollTop + scroller.clientHeight < scroller.scrollHeight - 1) {
      scroller.scrollTop += 500;
      await new Promise(requestAnimationFrame);
      drawn = Math.max(drawn, list.querySelectorAll('[data-testid="longList.row"]').length);
    }
    observer.disconnect();
    return { drawn, longestTask };
  });
