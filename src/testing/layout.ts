type Place = readonly [left: number, top: number, width: number, height: number];

/**
 * Gives each view a place, which jsdom doesn't work out: by its whole text, and `rest` for all others. Call the function
 * that it returns when texts have changed: it sends "layout" events again.
 */
export function layOut(rest: Place, places: Record<string, Place> = {}) {
  (['offsetLeft', 'offsetTop', 'offsetWidth', 'offsetHeight'] as const).forEach((name, i) =>
    jest.spyOn(HTMLElement.prototype, name, 'get').mockImplementation(function get(this: HTMLElement) {
      return (places[this.textContent] ?? rest)[i]!;
    }),
  );
  const reports = new Set<() => void>();
  global.ResizeObserver = class {
    constructor(private readonly tell: ResizeObserverCallback) {}
    observe(target: Element) {
      const report = () => this.tell([{target} as ResizeObserverEntry], this);
      reports.add(report);
      report();
    }
    unobserve() {}
    disconnect() {}
  };
  return () => reports.forEach(report => report());
}
