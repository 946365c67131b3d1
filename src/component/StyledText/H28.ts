export {H28} from './members';
