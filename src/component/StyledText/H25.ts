export {H25} from './members';
