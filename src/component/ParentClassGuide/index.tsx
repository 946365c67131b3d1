// Empty until its content stands.
export const ParentClassGuide = () => null;
