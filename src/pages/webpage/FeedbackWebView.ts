export {FeedbackWebView} from '#/component/FeedbackWebView';
