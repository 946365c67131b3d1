export {Fraction} from './Fraction';
export {TextWithFractions} from './TextWithFractions';
