/*
 * Shows a plain view with a leave button, filled with either a drawing area or a name. `open`
 * waits for the start data, sets the room at the top, builds the view through `run.show`, and then
 * reports that the game is loaded. The drawing area manages its own lines by pointer events.
 */
import {button, drawing, element} from './kit/dom';
import {leaveGlyph} from './kit/glyphs';
import {table} from './kit/table';
import {texts} from './kit/texts';
import type {Run} from './Run';

const SVG = 'http://www.w3.org/2000/svg';

/**
 * `touch-action: none` keeps the browser from taking a moving finger for scrolling, which would
 * cancel the pointer and cut the line short.
 */
const testViewStyle = `
.draw-area, .view-name { position: absolute; inset: 0; width: 100%; height: 100%; background: #ffffff; }
.draw-area { touch-action: none; cursor: crosshair; }
.draw-area polyline { fill: none; stroke: #1f273e; stroke-width: 5; stroke-linecap: round; stroke-linejoin: round; pointer-events: none; }
.view-name { display: grid; place-items: center; font-size: 24px; }
.test-view .leave { position: absolute; top: calc(var(--top, 0px) + 12px); left: 14px; }
`;

/** Leaves a line wherever a finger moves. */
function drawArea() {
  const area = document.createElementNS(SVG, 'svg');
  area.classList.add('draw-area');
  area.setAttribute('role', 'img');
  area.setAttribute('aria-label', 'Drawing');
  // The lines being drawn, by pointer, so that several fingers can draw at once.
  const lines = new Map<number, SVGElement>();
  const extend = ({pointerId, offsetX, offsetY}: PointerEvent) => {
    const line = lines.get(pointerId);
    // A pointer without a line, such as a mouse moved with no button pressed, draws nothing. A
    // press at 10,20 and a move to 12,25 give "10,20 10,20 12,25".
    line?.setAttribute('points', `${line.getAttribute('points') ?? ''} ${offsetX},${offsetY}`.trim());
  };
  area.addEventListener('pointerdown', event => {
    const line = document.createElementNS(SVG, 'polyline');
    lines.set(event.pointerId, line);
    area.append(line);
    extend(event);
    // A tap leaves a dot.
    extend(event);
  });
  area.addEventListener('pointermove', extend);
  for (const end of ['pointerup', 'pointercancel', 'pointerleave'] as const) {
    // Forgets the pointer only; its finished line stays in the picture.
    area.addEventListener(end, ({pointerId}) => lines.delete(pointerId));
  }
  return area;
}

const contents = {
  draw: drawArea,
  phone: () => element('div', 'view-name', 'PhoneView'),
};

/** For testers, in the place of the practice game: something to draw on, or a view that only shows its name. */
export class TestView {
  constructor(
    private readonly run: Run,
    private readonly kind: keyof typeof contents,
  ) {}

  async open() {
    const {run, kind} = this;
    run.keepClear(await run.app.readStart());
    run.show(screen => {
      const {language} = run;
      const view = table({language}, testViewStyle);
      const leave = () => run.exit();
      view.classList.add('test-view');
      // The content fills the whole view, so the button comes after it to lie on top.
      view.append(contents[kind](), button('round leave', texts.leave[language], leave, drawing('', leaveGlyph)));
      screen.append(view);
      return {end: () => view.remove()};
    });
    run.app.report({kind: 'loaded'});
  }
}
