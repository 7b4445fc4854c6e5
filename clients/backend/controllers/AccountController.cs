/*
 * Sends the account requests: looking up the account, signing in or up, and handling a recovery
 * email. The Async methods build the request and return its task; their namesakes start the same
 * task and pass the callback to Then, so a changed path or type belongs in the Async method.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class AccountController
    {
        public static Task<QvNetResponse<string>> ForUserAsync() => Call.Get<string>("/Account/AccountForUser");
        public static void ForUser(RequestCompleteDelegate<string> completion) => ForUserAsync().Then(completion);

        /// <summary>
        /// Takes and answers the same types as SignUpAsync. Only the path tells the two apart, so
        /// the compiler won't notice a mix-up.
        /// </summary>
        public static Task<QvNetResponse<User>> SignInAsync(Account account) => Call.Post<User>("/Account/SignIn", account);
        public static void SignIn(Account account, RequestCompleteDelegate<User> completion) => SignInAsync(account).Then(completion);

        public static Task<QvNetResponse<User>> SignUpAsync(Account account) => Call.Post<User>("/Account/SignUp", account);
        public static void SignUp(Account account, RequestCompleteDelegate<User> completion) => SignUpAsync(account).Then(completion);

        public static Task<QvNetResponse<bool>> HasRecoveryEmailAsync() => Call.Get<bool>("/Account/HasRecoveryEmail");
        public static void HasRecoveryEmail(RequestCompleteDelegate<bool> completion) => HasRecoveryEmailAsync().Then(completion);

        /// <summary>
        /// The address goes in the body, not in the query, so it needs no escaping for a URL.
        /// </summary>
        public static Task<QvNetResponse<string>> AddRecoveryEmailAsync(string? email) => Call.Post<string>("/Account/AddRecoveryEmail", email);
        public static void AddRecoveryEmail(string? email, RequestCompleteDelegate<string> completion) => AddRecoveryEmailAsync(email).Then(completion);

        public static Task<QvNetResponse<string>> SendVerificationCodeAsync(string? email) => Call.Post<string>("/Account/SendVerificationCode", email);
        public static void SendVerificationCode(string? email, RequestCompleteDelegate<string> completion) => SendVerificationCodeAsync(email).Then(completion);
    }
}
