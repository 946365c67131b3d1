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
const catalogue: Record<string, {default: object}> = {};

/** A manager calls this when it loads. Only the operations listed above become reachable. */
export function offerManager(name: 'ParentTerminalManager' | 'ReportShareRewardManager', manager: object) {
  catalogue[name] = {default: manager};
}

/** The pass-through "manager". */
export const manager = (request: ModuleRequest, {sender, send}: Call) =>
  callModule(catalogue, request, {paths: sender === SERVER_TASKS ? serverTaskPaths : pagePaths, send});
