/*
 * Lays out all entries of the glyph table at one size and colour, so a new key appears without an
 * edit here.
 */
import React from 'react';
import {Glyph} from '#/component/Glyph';
import {glyphs, type GlyphName} from '#/resource/glyphs';
import {Sheet} from './Sheet';

const names = Object.keys(glyphs) as GlyphName[];
const views = Object.fromEntries(names.map(name => [name, <Glyph key={name} name={name} size={36} color="#1f273e" />]));

export const Glyphs = () => <Sheet ground="#f5f7fa" views={views} />;
