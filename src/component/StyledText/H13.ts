export {H13} from './members';
