// Runs before all modules. The runtime keeps the first module of an id for good and shows its table to nobody, except
// here, where a new one is asked for.
global.moduleTable = global.__c();
