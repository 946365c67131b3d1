import React from 'react';
import {render, screen} from '@testing-library/react';
import {ImageBackground} from './Image';

test.each([
  [{width: 200, height: 80}, ['200px', '80px']],
  [{flex: 1}, ['auto', 'auto']],
])('a background takes the size of its box %j, not that of its picture', (style, size) => {
  render(<ImageBackground testID="picture" source={{width: 30, height: 30}} style={style} />);
  const {width, height} = screen.getByTestId('picture').style;
  expect([width, height]).toEqual(size);
});
