export {GameLoadView} from './GameLoadView';
