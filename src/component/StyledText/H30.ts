export {H30} from './members';
