test.each(['#/service/export', '#/state/export', '#/managers/export', '#/component'])(
  'the build can compile what %s exports',
  path => expect(Object.keys(jest.requireActual<object>(path)).length).toBeGreaterThan(10),
);
