export {H17} from './members';
