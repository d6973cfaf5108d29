const shownFor = 6000;

const styles = {
  stack: `position: fixed; z-index: 2147483647; top: 8px; left: 50%; width: min(calc(100% - 16px), 420px);
    transform: translateX(-50%); display: grid; gap: 8px; pointer-events: none;`,
  banner: `pointer-events: auto; cursor: pointer; text-align: left; padding: 12px 16px; border: 0; border-radius: 16px;
    background: #fff; color: #1f2933; box-shadow: 0 6px 24px rgba(15, 23, 42, .24);
    font: 15px/20px ABCMarfa-Regular, system-ui, sans-serif; overflow-wrap: anywhere;`,
  title: 'display: block; font-size: 13px; line-height: 18px; color: #52606d;',
};

let stack: HTMLElement | undefined;

const getStack = () => {
  if (!stack) {
    stack = document.createElement('div');
    stack.style.cssText = styles.stack;
    stack.setAttribute('role', 'status');
    document.body.append(stack);
  }
  return stack;
};

/** Takes away those that still stand. */
export const clearBanners = () => stack?.replaceChildren();

/** Shows a notification above the page, as a phone does, until it is pressed or its time is over. */
export const showBanner = (title: string, text: string, onPress: () => void) => {
  const banner = document.createElement('button');
  banner.type = 'button';
  banner.style.cssText = styles.banner;
  const heading = document.createElement('span');
  heading.style.cssText = styles.title;
  heading.textContent = title;
  banner.append(heading, text);
  banner.addEventListener('click', () => {
    banner.remove();
    onPress();
  });
  // It stays while nobody can see it.
  const leave = () => {
    if (document.hidden) setTimeout(leave, shownFor);
    else banner.remove();
  };
  setTimeout(leave, shownFor);
  getStack().append(banner);
  const isStill = matchMedia('(prefers-reduced-motion: reduce)').matches;
  if (!isStill) banner.animate([{ transform: 'translateY(-120%)' }, {}], { duration: 250, easing: 'ease-out' });
};
