export {H24} from './members';
