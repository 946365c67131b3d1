export {H27} from './members';
