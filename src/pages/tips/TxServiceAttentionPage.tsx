// Empty until its content stands.
export {EmptyPage as TxServiceAttentionPageContainer} from '#/Navigator/EmptyPage';
