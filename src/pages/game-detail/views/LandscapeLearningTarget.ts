export {LandscapeLearningTarget as default} from './LearningTarget';
