import React, {memo, useCallback} from 'react';
import {settings} from '../../../common/settings';
import {useDimensions} from '#/common/ScreenUtils';
import {useLoaded} from '#/hooks/useLoaded';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {getWritablePath} from '#/utils/FileUtils';
import {readFirst} from '#/utils/lottieFiles';
import {DataElement} from '../DataElement';
import {fieldsOf, numberOf, textOf, type Fields} from '../DataElement/fields';
import {DynamicView, nodeProps} from '../DynamicView';
import {dynamicElements, lottieProps} from '../DynamicView/elements';
import {downloadedOrShipped, packFolder} from '../DynamicView/packFiles';
import {placeNodes, type PlacedNode} from './layout';

/** The folder on the file server where designers put the pictures of unfinished layouts. */
const PREVIEW_FOLDER = 'static/app_splash_resource/ui_test/';

type Pack = {
  /** The pack's folder, relative to the documents folder, with a trailing slash. */
  resourcePath: string;
  /** Takes the pictures of "Image" nodes from the preview folder instead of the pack. */
  isDebugMode?: boolean;
};

function pictureProps({node, scale}: PlacedNode, {resourcePath, isDebugMode}: Pack): Fields {
  const src = textOf(node.src);
  const [width, height] = [numberOf(node.width), numberOf(node.height)];
  const uri = isDebugMode ? settings.files + PREVIEW_FOLDER + src : getWritablePath(resourcePath + src);
  return {source: src && {uri, width, height}, style: [node.style, {width: width * scale, height: height * scale}]};
}

function draw(placed: PlacedNode, key: number, pack: Pack) {
  const {node, inside} = placed;
  const {style} = node;
  switch (node.type) {
    case 'DynamicView':
      return <DynamicView key={key} {...nodeProps(node)} resourcePath={pack.resourcePath} />;
    case 'Text':
      return <DataElement key={key} kind={dynamicElements.Text} props={{style}} content={[textOf(node.text)]} />;
    case 'View': {
      const content = inside.map((child, at) => draw(child, at, pack));
      return <DataElement key={key} kind={dynamicElements.View} props={{style}} content={content} />;
    }
    case 'Lottie':
      return <DataElement key={key} kind={dynamicElements.Lottie} props={lottieProps(node, pack.resourcePath)} />;
    case 'Image':
      return <DataElement key={key} kind={dynamicElements.Image} props={pictureProps(placed, pack)} />;
    default:
      return null;
  }
}

/** Draws the "config.json" of a pack directly into the parent, without a container of its own. */
export const RemoteView = memo(function RemoteView({jsonConfig, ...pack}: Pack & {jsonConfig?: unknown}) {
  const audience = {isHd: DataDB.isHdMode(), size: useDimensions(), user: StoreManager.getInstance().getUserInfo()};
  return placeNodes(fieldsOf(jsonConfig), audience).map((placed, at) => draw(placed, at, pack));
});

async function readConfig(resourcePath: string): Promise<unknown> {
  return JSON.parse((await readFirst(downloadedOrShipped(`${resourcePath}config.json`), 'utf8')) ?? 'null');
}

/** `RemoteView` for a pack that is downloaded or ships with the app; empty for any other. */
export function RemoteResourceView({resourceId}: {resourceId: number | string}) {
  const resourcePath = packFolder(resourceId);
  const jsonConfig = useLoaded(useCallback(() => readConfig(resourcePath), [resourcePath]));
  return <RemoteView jsonConfig={jsonConfig} resourcePath={resourcePath} />;
}
