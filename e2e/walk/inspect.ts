/** What is visibly wrong with the top page. Runs in the browser, so it can use nothing outside itself. */
export function inspect({ routeName, mayBeBlank }: { routeName: string; mayBeBlank: boolean }) {
  // Pages lie on top of each other in document order, so the last one is the one in view.
  const page = [...document.querySelectorAll<HTMLElement>('[data-testid^="page:"]')].at(-1)!;
  if (page.dataset.testid !== `page:${routeName}`) return [`It gave way to ${page.dataset.testid}`];
  if (page.innerText.includes('页面出错了')) return ['The error boundary shows'];

  // Takes only the element's own text, not that of its children, so a mere wrapper doesn't count
  // as content.
  const textOf = (element: Element) =>
    [...element.childNodes]
      .map(node => (node.nodeType === Node.TEXT_NODE ? node.textContent : ''))
      .join('')
      .trim();
  const contentOf = (root: Element): Element[] =>
    [...root.querySelectorAll('*')].flatMap(element => {
      if (!textOf(element) && !element.matches('img, svg, canvas, video, input, textarea, iframe')) return [];
      if (!element.checkVisibility({ visibilityProperty: true })) return [];
      // A web page that can be read is replaced by its own content; otherwise the frame itself
      // counts as content.
      const webPage = (element as HTMLIFrameElement).contentDocument?.body;
      return webPage ? [...(textOf(webPage) ? [webPage] : []), ...contentOf(webPage)] : [element];
    });
  /** Rows of tabs, tables that scroll, and what slides in from the side may reach beyond the edge. */
  const movesSideways = (element: Element | null): boolean => {
    if (!element || element === page) return false;
    const { overflowX, overflowY, transform } = getComputedStyle(element);
    // A list that scrolls up and down often computes to auto on both axes, so outside web pages
    // only a hidden overflowY marks a sideways scroller.
    const scrolls = /auto|scroll/.test(overflowX) && (overflowY === 'hidden' || element.ownerDocument !== document);
    // "matrix(1, 0, 0, 1, 0, 0)" is at rest; one that ends in "-120, 0)" has been moved.
    return (
      scrolls ||
      (transform.startsWith('matrix') && !transform.endsWith(' 0, 0)')) ||
      movesSideways(element.parentElement)
    );
  };

  const navBarBottom = 50;
  const content = [page, ...document.querySelectorAll('dialog[open]')].flatMap(contentOf);
  const isBlank = content.every(
    element => element.ownerDocument === document && element.getBoundingClientRect().bottom <= navBarBottom,
  );
  // Allows a pixel for rounding: on a screen 360 wide, a right edge at 361 passes and 361.5
  // doesn't.
  const tooWide = content.find(element => {
    const { left, right } = element.getBoundingClientRect();
    return (left < -1 || right > innerWidth + 1) && !movesSideways(element);
  });
  return [
    ...(isBlank && !mayBeBlank ? ['It is blank'] : []),
    ...(tooWide ? [`Wider than the screen: ${textOf(tooWide).slice(0, 30) || tooWide.tagName}`] : []),
  ];
}
