export {H7} from './members';
