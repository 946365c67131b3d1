export {H18} from './members';
