/// <reference types="node" />
import fs from 'node:fs';
import net from 'node:net';
import path from 'node:path';
import {root} from './root';

type Note = {pid: number; port: number; backendPort: number};
const noteFile = path.join(root, 'node_modules/.cache/server.json');

/** Several people can work on one machine: each server takes the next free port. */
export const freePort = (from: number): Promise<number> =>
  new Promise(resolve => {
    const probe = net
      .createServer()
      .once('error', () => resolve(freePort(from + 1)))
      .listen(from, '127.0.0.1', () => probe.close(() => resolve(from)));
  });

const isTaken = async (port: number) => (await freePort(port)) !== port;

export function noteServer(ports: Omit<Note, 'pid'>) {
  fs.mkdirSync(path.dirname(noteFile), {recursive: true});
  fs.writeFileSync(noteFile, JSON.stringify({pid: process.pid, ...ports}));
}

/** The address of the server that `npm start` runs in this folder, if any. */
export async function findServer() {
  if (!fs.existsSync(noteFile)) return undefined;
  const {pid, port, backendPort}: Note = JSON.parse(fs.readFileSync(noteFile, 'utf8'));
  try {
    process.kill(pid, 0);
  } catch {
    return undefined;
  }
  // The system may have given the process number to another program. The backend is there first, but a fault in its
  // sources stops it.
  const isRunning = (await isTaken(backendPort)) || (await isTaken(port));
  return isRunning ? `http://localhost:${port}/` : undefined;
}
