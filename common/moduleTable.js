// Runs before all modules. The runtime never redefines a module id and doesn't expose its module table, except as the
// result of `__c`, which creates a new one.
global.moduleTable = global.__c();
