export {H29} from './members';
