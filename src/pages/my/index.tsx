// Empty until its content stands.
export const MyPageContainer = () => null;
