import {Component} from 'react';
import type {LearningReportView} from '#/managers/LearningReportManager';

/** The report of a practice section, over whatever screen is open. */
export class LearningReport extends Component<{visible: boolean}> implements LearningReportView {
  show = (_sectionId: number) => {};
  hide = () => {};

  render() {
    return null;
  }
}
