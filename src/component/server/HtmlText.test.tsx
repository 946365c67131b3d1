/*
 * Checks which text runs the parser makes of a fragment, and that rendering them creates text
 * elements alone.
 */
import React from 'react';
import {fireEvent, render, screen} from '@testing-library/react';
import {HtmlText} from './HtmlText';
import {parseHtml} from './parseHtml';

// `</B>` also ends the `em` opened inside it, so "c" is plain. Entities are decoded after the tags
// are split off: `&lt;b&gt;` stays visible text. An impossible code or unknown name is left as
// written.
test.each([
  ['<p>a</p>\n  <p> b\n c<br/> d</p>', [[{text: 'a'}], [{text: 'b c'}, {text: '\n'}, {text: 'd'}]]],
  ['<B>a<em>b</B>c', [[{text: 'a', isBold: true}, {text: 'b', isBold: true, isItalic: true}, {text: 'c'}]]],
  [
    `<span style='background-color: red; color:#f00;font-size: 18px'>a</span>`,
    [[{text: 'a', color: '#f00', size: 18}]],
  ],
  ['<a data-href="no" href="x://y?a=1&amp;b=2">a</a>', [[{text: 'a', link: 'x://y?a=1&b=2'}]]],
  ['</u><constructor>1 < 2<!-- <b> -->', [[{text: '1 < 2'}]]],
  ['&lt;b&gt;&#65;&#x42;&#99999999;&toString;', [[{text: '<b>AB&#99999999;&toString;'}]]],
])('%j is parsed', (html, paragraphs) => {
  expect(parseHtml(html)).toEqual(paragraphs);
});

test('markup never reaches the page, and a link only goes to the caller', () => {
  const onPressLink = jest.fn();
  const html =
    '<p><img src=x onerror="run()"><script>run()</script><a href="javascript:run()" onclick="run()">go</a></p>';
  const {container} = render(<HtmlText html={html} scale={length => length} onPressLink={onPressLink} />);
  expect(container.textContent).toBe('run()go');
  // The address is kept out of the page; a press hands it unchanged to `onPressLink`, and the
  // caller decides what to open.
  expect(container.querySelector('img, script, [href], [onclick]')).toBeNull();
  fireEvent.click(screen.getByRole('link'));
  expect(onPressLink.mock.calls).toEqual([['javascript:run()', 'go']]);
});
