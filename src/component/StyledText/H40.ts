export {H40} from './members';
