export * from './Constants';
export * from './PhoneUtils';
