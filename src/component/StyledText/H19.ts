export {H19} from './members';
