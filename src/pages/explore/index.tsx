export {PageV740 as ExplorePage} from './PageV740';
