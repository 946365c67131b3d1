export {H11} from './members';
