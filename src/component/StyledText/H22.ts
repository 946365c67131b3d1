export {H22} from './members';
