export {H10} from './members';
