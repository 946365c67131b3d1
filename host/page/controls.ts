// The panel's controls. All are redrawn after each change of the device.

export type Control = {element: HTMLElement; draw(): void};

export function make<Name extends keyof HTMLElementTagNameMap>(
  name: Name,
  properties: Partial<HTMLElementTagNameMap[Name]> = {},
  ...children: (Node | string)[]
) {
  const element = document.createElement(name);
  Object.assign(element, properties);
  element.append(...children);
  return element;
}

export function button(label: string | (() => string), press: () => void, isEnabled = () => true): Control {
  const element = make('button', {onclick: press});
  return {
    element,
    draw() {
      const text = typeof label === 'string' ? label : label();
      // Setting even the same text lays the whole panel out again.
      if (element.textContent !== text) element.textContent = text;
      element.disabled = !isEnabled();
    },
  };
}

/** One of a few, side by side; the options are values with their labels. */
export function choice<Value extends string>(
  name: string,
  options: Record<Value, string>,
  current: () => Value,
  choose: (value: Value) => void,
): Control {
  const inputs = (Object.keys(options) as Value[]).map(value =>
    make('input', {type: 'radio', name, value, onchange: () => choose(value)}),
  );
  const labels = inputs.map(input => make('label', {}, input, make('span', {}, options[input.value as Value])));
  const element = make('div', {className: 'choice', role: 'radiogroup', ariaLabel: name}, ...labels);
  return {
    element,
    draw() {
      for (const input of inputs) input.checked = input.value === current();
    },
  };
}

export function group(title: string, ...controls: Control[]): Control {
  const element = make('section', {}, make('h2', {}, title), ...controls.map(control => control.element));
  return {element, draw: () => controls.forEach(control => control.draw())};
}
