export {H20} from './members';
