export {H8} from './members';
