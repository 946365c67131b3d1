export {OralCalcEntryPage} from './EntryPage';
export {OralCalcListPage} from './ListPage';
