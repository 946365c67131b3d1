export * from './AnimatedNavHeader';
export * from './NavHeader';
