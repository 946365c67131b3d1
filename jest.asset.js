module.exports = {uri: 'picture', width: 1, height: 1};
