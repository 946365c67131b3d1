export {H12} from './members';
