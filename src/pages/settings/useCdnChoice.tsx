import React, {useState} from 'react';
import {Config} from '#/common/Config';
import {CDN_OPTIONS, STORE_CDN_OPTION, STORE_USER_CHANGED_CDN_OPTION} from '#/common/Constants';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {byLang} from '#/utils';
import {PickerCard} from './views/PickerCard';
import type {RowEntry} from './views/Row';

const englishNames = {default: 'Default', ali: 'Alibaba Cloud', douyin: 'Douyin', none: 'None'};

/** A stored value that is no option counts as the first one, the default. */
const chosenIndex = () => {
  const stored = DataDB.getItem(STORE_CDN_OPTION);
  return Math.max(
    CDN_OPTIONS.findIndex(({value}) => value === stored),
    0,
  );
};

/** Where packages and pictures are downloaded from. */
export function useCdnChoice() {
  const [isOpen, setOpen] = useState(false);
  const options = CDN_OPTIONS.map(({name, value}) => byLang<string>(name, englishNames[value]));

  function jump2CDNOptions() {
    AnalyticsModule.click('Settings_CDN_Options');
    setOpen(true);
  }
  function choose(index: number) {
    const {name, value, url} = CDN_OPTIONS[index]!;
    AnalyticsModule.clickEvent({eventName: 'Settings_CDNOptions_Select', eventDetail: name});
    Config.CDN_URL = url;
    DataDB.setItem(STORE_CDN_OPTION, value);
    DataDB.setItem(STORE_USER_CHANGED_CDN_OPTION, true);
  }
  const row: RowEntry = {
    label: byLang('CDN服务商', 'Download server'),
    note: options[chosenIndex()],
    press: jump2CDNOptions,
  };
  return {
    row,
    dialog: isOpen && (
      <PickerCard
        title={byLang('CDN服务商选择', 'Download server')}
        options={options}
        first={chosenIndex()}
        close={() => setOpen(false)}
        confirm={choose}
      />
    ),
  };
}
