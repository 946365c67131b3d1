// Signs up for the home screen when it loads: bare, so that this happens at once.
import './HttpService';

export * from './HttpService';
