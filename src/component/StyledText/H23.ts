export {H23} from './members';
