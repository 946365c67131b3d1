export {H34} from './members';
