type Place = readonly [left: number, top: number, width: number, height: number];

/**
 * Sets the position and size of each view, which jsdom doesn't calculate: `places` by the view's whole text, `rest` for
 * all others. Returns a function that sends the "layout" events again; call it after texts have changed.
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
