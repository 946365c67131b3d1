export {CocosView, CocosViewModule, updateCocosViewSize} from '../../modules/CocosViewModule';
