import {clamp} from 'es-toolkit';
import {device} from '../device';

type ScrollState = 'idle' | 'dragging' | 'settling';
export type StripEvents = {
  onPageScroll: {position: number; offset: number};
  onPageSelected: {position: number};
  onPageScrollStateChanged: {pageScrollState: ScrollState};
};

/** In ms. */
const GLIDE = 300;

const isIos = () => device.settings.platform === 'ios';

/** The pages of a pager in a row. iOS selects a page when the movement to it begins, Android when it ends. */
export class Strip {
  /** In pages: 1.5 is half-way from the second to the third. */
  place: number;
  private state: ScrollState = 'idle';
  private frame = 0;
  private selected: number;

  constructor(
    /** The one that is shown, or that the strip moves to. */
    public page: number,
    private readonly elements: () => HTMLElement[],
    private readonly tell: <Name extends keyof StripEvents>(name: Name, event: StripEvents[Name]) => void,
  ) {
    this.place = page;
    this.selected = page;
  }

  /** After pages have come or gone. */
  arrange() {
    if (this.within(this.page) === this.page) this.draw();
    else this.jumpTo(this.page);
  }

  stop() {
    cancelAnimationFrame(this.frame);
  }

  dragTo(place: number) {
    this.stop();
    this.enter('dragging');
    this.show(this.within(place));
  }

  jumpTo(page: number) {
    this.stop();
    this.page = this.within(page);
    this.select();
    this.show(this.page);
    this.enter('idle');
  }

  glideTo(page: number) {
    const from = this.place;
    if (from === this.within(page)) return this.jumpTo(page);
    this.stop();
    const start = performance.now();
    const step = () => {
      const left = 1 - (performance.now() - start) / GLIDE;
      if (left <= 0) return this.jumpTo(this.page);
      this.frame = requestAnimationFrame(step);
      this.show(this.page + (from - this.page) * left ** 3);
    };
    this.frame = requestAnimationFrame(step);
    // When another movement begins, Android can report the page that the first one was passing.
    if (!isIos() && this.state === 'settling') this.select(Math.round(from));
    this.page = this.within(page);
    this.enter('settling');
    if (isIos()) this.select();
  }

  private within(place: number) {
    return clamp(place, 0, Math.max(0, this.elements().length - 1));
  }

  private draw() {
    this.elements().forEach(({style}, index) => {
      const away = index - this.place;
      style.transform = `translateX(${100 * away}%)`;
      style.visibility = Math.abs(away) < 1 ? '' : 'hidden';
    });
  }

  private show(place: number) {
    this.place = place;
    this.draw();
    this.tell('onPageScroll', {position: Math.floor(place), offset: place % 1});
  }

  private select(position = this.page) {
    if (position === this.selected) return;
    this.selected = position;
    this.tell('onPageSelected', {position});
  }

  private enter(pageScrollState: ScrollState) {
    if (pageScrollState === this.state) return;
    const isQuiet = isIos() && pageScrollState === 'settling' && this.state === 'idle';
    this.state = pageScrollState;
    // iOS reports "settling" only after a drag.
    if (!isQuiet) this.tell('onPageScrollStateChanged', {pageScrollState});
  }
}
