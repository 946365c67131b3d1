export {H15} from './members';
