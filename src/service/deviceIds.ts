/** The device's ids for requests and log lines. Undefined until the analytics service has returned them. */
export const deviceIds: {identify?: string; distinct?: string} = {};
