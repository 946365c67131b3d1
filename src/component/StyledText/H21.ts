export {H21} from './members';
