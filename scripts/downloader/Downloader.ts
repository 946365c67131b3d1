/// <reference types="node" />
import path from 'node:path';
import {once} from 'es-toolkit';
import type {PackRecord, VersionEntry} from '../../src/data/types/resources';
import type {BundleAssetsSource} from '../../src/utils/BundleAssetsApiClient';
import {maskSecrets} from '../../src/utils/maskSecrets';
import {lessonPackIds} from './lessonPacks';
import {LANGS, type Options, PLATFORMS, shortLanguage} from './options';
import {downloadFile, fileInside, postJson, type Reply, replyError, writeFile} from './transfer';

export interface Places {
  /** Test base of the API host, and root of the development server; neither ends with "/". */
  testBase: string;
  devBase: string;
  /** Ends with "/". */
  cdn: string;
  /** The folder that holds "local_assets". */
  root: string;
}

const GRAPHQL_PATH = '/graphql/v1';
const LESSON_CONFIG = 'lesson_config.json';
const JSON_ONLY = {Accept: 'application/json'};

const print = (...values: unknown[]) => console.log(...maskSecrets(values));

/** Saves the server's resource configurations as the files that ship with the app. Calls return the files written. */
export class Downloader implements BundleAssetsSource {
  /** Set by every failure, also by those that are only printed. */
  hasFailed = false;
  /** The work that `downloadResource` has started. It never rejects. */
  lessonDownloads: Promise<unknown> = Promise.resolve();

  private readonly restToken = once(() => this.registerGuest());
  private readonly graphqlToken = once(() => this.registerGuest());

  constructor(
    private readonly options: Options,
    private readonly places: Places,
  ) {}

  async request(restPath: string, body: Record<string, unknown>) {
    const files = await this.forEachLanguage([restPath, body], lang => this.downloadRest(restPath, body, lang));
    return files.flat();
  }

  /** With `doNotDownload`, or for a query without a name, it returns each language's reply instead. */
  async graphql(query: string, {doNotDownload = false}) {
    const name = query.split('{')[1]?.replace(/\s/g, '');
    if (!name || doNotDownload) return this.forEachLanguage([query], lang => this.query(query, lang));
    const files = await this.forEachLanguage([query], async lang => {
      const {data} = await this.query(query, lang);
      const file = `graphql_${name}_${shortLanguage(lang)}.json`;
      return this.saveConfig(file, data, `download graphql resource: ${name}`, [query]);
    });
    return files.flat();
  }

  /** Returns before the downloads finish. */
  async downloadResource() {
    this.lessonDownloads = lessonPackIds(this.folder('resources'))
      .then(trees => Promise.all(trees.map(ids => this.downloadLessonConfigs(ids))))
      .catch(error => this.complain(error));
    return 'downloadResource success';
  }

  private get base() {
    return this.options.dev ? this.places.devBase : this.places.testBase;
  }

  private folder(name: 'config' | 'resources') {
    return path.join(this.places.root, 'local_assets', name);
  }

  private complain(...details: unknown[]) {
    this.hasFailed = true;
    print('请注意，下载文件失败：', ...details);
  }

  /** Checks the options, then runs `download` for all languages at once. `call` names the call in messages. */
  private async forEachLanguage<Result>(call: unknown[], download: (lang: string) => Promise<Result>) {
    const {platform = '', langs = ''} = this.options;
    if (!PLATFORMS.includes(platform)) {
      this.complain(...call, '--platform只支持android或者ios');
      return [];
    }
    if (!LANGS.includes(langs)) this.complain(...call, '--langs只支持en或zh或en,zh');
    if (!langs) throw new Error('--langs is missing');
    return Promise.all(langs.split(',').map(download)).catch(error => {
      this.hasFailed = true;
      throw error;
    });
  }

  /** The downloader acts as a new guest, so that no token has to be kept anywhere. */
  private async registerGuest() {
    const url = `${this.base}/register_guest`;
    const {reply, text} = await postJson<{user_token?: string}>(url, {}, JSON_ONLY);
    if (!reply.data?.user_token) throw replyError(url, text);
    return reply.data.user_token;
  }

  /** A failed write is printed, and does not stop the other files. */
  private async saveConfig(name: string, data: unknown, title: string, call: unknown[]) {
    try {
      const file = fileInside(this.folder('config'), name);
      await writeFile(file, JSON.stringify(data));
      print(`${title} save: ${file}`);
      return [file];
    } catch (error) {
      this.complain(...call, error);
      return [];
    }
  }

  private async restUrl(restPath: string) {
    if (!restPath) return this.places.testBase + GRAPHQL_PATH;
    const url = restPath.startsWith('http') ? restPath : `${this.base}/${restPath.replace(/^\/+/, '')}`;
    if (url.includes('user_token')) return url;
    return `${url}${url.includes('?') ? '&' : '?'}user_token=${encodeURIComponent(await this.restToken())}`;
  }

  private async downloadRest(restPath: string, fields: Record<string, unknown>, lang: string) {
    const {version, platform} = this.options;
    const body = {app_version: version, platform, ...fields, lang: shortLanguage(lang)};
    const url = await this.restUrl(restPath);
    const {reply, text} = await postJson<{resource?: Record<string, VersionEntry>}>(url, body, JSON_ONLY);
    if (reply.error) throw replyError(url, text);

    const title = `download app resource: ${url}`;
    const name = `${restPath}_${fields.resource_key}_${body.lang}.json`;
    const config = fields.resource_key ? await this.saveConfig(name, reply.data, title, [restPath, body]) : [];
    const packages = Object.values(reply.data?.resource ?? {}).map(async entry => {
      const file = fileInside(this.folder('resources'), `${entry.md5}.${entry.type}`);
      await downloadFile(this.places.cdn + entry.package, file, String(entry.md5));
      print(`${title} save: ${file}`);
      return file;
    });
    return [...config, ...(await Promise.all(packages))];
  }

  private async query<Data>(query: string, lang: string): Promise<Reply<Data>> {
    const headers = {
      Accept: '*/*',
      usertoken: await this.graphqlToken(),
      appversion: this.options.version,
      applang: shortLanguage(lang),
      lang,
      anonymousid: '11222',
    };
    const {reply} = await postJson<Data>(this.base + GRAPHQL_PATH, {variables: {}, query}, headers);
    if (!reply.error && !reply.errors) return reply;
    print('resBody', JSON.stringify(reply));
    throw new Error('下载资源文件错误');
  }

  private async downloadLessonConfigs(ids: number[]) {
    const query = `{resourceInfoList(resource_id_list: ${JSON.stringify(ids.join())}) {resource_id version dependencies}}`;
    const [reply] = await this.forEachLanguage([query], lang =>
      this.query<{resourceInfoList?: PackRecord[]}>(query, lang),
    );
    const downloads = (reply?.data?.resourceInfoList ?? []).map(async ({resource_id, dependencies}) => {
      const config = dependencies.find(({file_name}) => file_name === LESSON_CONFIG);
      if (!config) return;
      const file = fileInside(this.folder('resources'), `resource_${resource_id}/${LESSON_CONFIG}`);
      await downloadFile(this.places.cdn + config.package, file);
    });
    await Promise.all(downloads.map(download => download.catch(error => this.complain(error))));
  }
}
