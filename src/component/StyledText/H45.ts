export {H45} from './members';
