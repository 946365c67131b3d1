export * from './ScreenUtils';
