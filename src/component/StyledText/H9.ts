export {H9} from './members';
