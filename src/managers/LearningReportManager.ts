import {once} from 'es-toolkit';

export interface LearningReportView {
  show(sectionId: number): unknown;
  hide(): void;
}

/** Shows the report of a practice section over whatever screen is open. */
export class LearningReportManager {
  static readonly getInstance = once(() => new LearningReportManager());

  viewRef?: LearningReportView | null;

  show(sectionId: number) {
    void this.viewRef?.show(sectionId);
  }
  hide() {
    this.viewRef?.hide();
  }
}
