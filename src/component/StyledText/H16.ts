export {H16} from './members';
