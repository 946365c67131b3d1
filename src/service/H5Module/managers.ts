import {ParentTerminalManager} from '#/managers/ParentTerminalManager';
import {ReportShareRewardManager} from '#/managers/ReportShareRewardManager';
import {callModule, type ModuleRequest} from './callModule';
import {SERVER_TASKS, type Call} from './types';

const serverTaskPaths = [
  'ParentTerminalManager.default.getInstance().asyncUserData',
  'ParentTerminalManager.default.getInstance().asyncTimeLimitData',
];
const pagePaths = [
  'ReportShareRewardManager.default.getInstance().canGetShareReward',
  'ReportShareRewardManager.default.getInstance().setShareRewardMap',
];

/** Senders address a manager as the default export of its module. */
const catalogue = {
  ParentTerminalManager: {default: ParentTerminalManager},
  ReportShareRewardManager: {default: ReportShareRewardManager},
};

/** The pass-through "manager". */
export const manager = (request: ModuleRequest, {sender, send}: Call) =>
  callModule(catalogue, request, {paths: sender === SERVER_TASKS ? serverTaskPaths : pagePaths, send});
