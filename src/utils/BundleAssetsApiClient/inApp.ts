import {ApolloManager} from '#/managers/ApolloManager';
import {documentOf} from '#/managers/ApolloManager/documentOf';
import {post} from '#/service/HttpService';
import type {BundleAssetsSource} from './index';

export const inApp: BundleAssetsSource = {
  async request(path, body) {
    const {error, data} = await post(path, body);
    // A successful reply has both members, with `error` 0.
    if (error === undefined || data === undefined) throw new Error(`网络错误:${path},${String(body)}`);
    return data;
  },

  async graphql(query) {
    const client = ApolloManager.getInstance().getClient();
    const {data} = await client.query({query: documentOf(`query ${query}`)});
    if (!data) throw new Error(`网络错误: graphql,${query}`);
    return data;
  },

  downloadResource: async () => null,
};
