/** Unit tests find it in their environment: the address of a backend that runs for them alone. */
declare function startBackend(): Promise<string>;
