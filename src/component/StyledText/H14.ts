export {H14} from './members';
