/**
 * Whether the `Host` header names this machine. Through any other name, a web page that points its own domain at
 * 127.0.0.1 could read the development servers (DNS rebinding).
 */
export const isLocalHost = (host = '') => /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/i.test(host);
