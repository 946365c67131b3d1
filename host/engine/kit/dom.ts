type Content = Node | string;

export function element<Tag extends keyof HTMLElementTagNameMap>(tag: Tag, className: string, ...content: Content[]) {
  const made = document.createElement(tag);
  made.className = className;
  made.append(...content);
  return made;
}

/** A picture of the drawing kit; `fit` as SVG's `preserveAspectRatio` says it. */
export function drawing(className: string, svg: string, fit?: string) {
  const made = element('div', className);
  made.innerHTML = svg;
  if (fit) made.firstElementChild?.setAttribute('preserveAspectRatio', fit);
  made.setAttribute('aria-hidden', 'true');
  return made;
}

/** Takes every tap, however quick: "11" is two of them. */
export function tapButton(className: string, label: string, press: (event: MouseEvent) => void, ...face: Content[]) {
  const made = element('button', className, ...(face.length ? face : [label]));
  made.type = 'button';
  made.setAttribute('aria-label', label);
  made.addEventListener('click', press);
  return made;
}

/** Ignores the second tap of a double tap, which could hit a button that has just appeared. */
export const button = (className: string, label: string, press: () => void, ...face: Content[]) =>
  tapButton(className, label, ({detail}) => detail < 2 && press(), ...face);

/** Restarts the CSS animation of a class. */
export function replay(view: HTMLElement, className: string) {
  view.classList.remove(className);
  // Forces a reflow: the animation restarts only if the element was laid out without the class.
  void view.offsetWidth;
  view.classList.add(className);
}
