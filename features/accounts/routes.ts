/** The sign-in screens and what each is opened with. */
export type AuthRoutes = {
  Login: { resetSuccess?: boolean } | undefined;
  ForgotPassword: undefined;
  ForgotPasswordSent: { email: string; tenantCode: string };
  ResetPassword: { email?: string; tenantCode?: string } | undefined;
  PhoneLogin: undefined;
  OtpVerify: { tenantCode: string; phone: string };
};
