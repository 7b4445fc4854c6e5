/*
 * Wraps the support ticket endpoints: creating tickets, asking for a confirmation email, and
 * listing, sending and marking messages. The Async methods build one request through Call and
 * return its task; their callback twins start that same request and hand the completion to Then.
 * Nothing is kept between calls, so callers must hold on to the ids.
 */
using QvNet.Models;

namespace QvNet;

static partial class QvNetAPI
{
    public static class SupportController
    {
        public static Task<QvNetResponse<SupportTicket>> CreateTicketAsync(SupportTicket ticket) => Call.Post<SupportTicket>("/Support/CreateTicket", ticket);
        public static void CreateTicket(SupportTicket ticket, RequestCompleteDelegate<SupportTicket> completion) => CreateTicketAsync(ticket).Then(completion);

        public static Task<QvNetResponse<string>> EmailConfirmationAsync(SupportTicket ticket) => Call.Post<string>("/Support/EmailConfirmation", ticket);
        public static void EmailConfirmation(SupportTicket ticket, RequestCompleteDelegate<string> completion) =>
            EmailConfirmationAsync(ticket).Then(completion);

        /// <summary>
        /// The flag is attached to the path by name through With, so its key must match the
        /// backend's parameter name.
        /// </summary>
        public static Task<QvNetResponse<List<SupportTicket>>> TicketsAsync(bool includeMessages) =>
            Call.Get<List<SupportTicket>>("/Support/Tickets".With(("includeMessages", includeMessages)));
        public static void Tickets(bool includeMessages, RequestCompleteDelegate<List<SupportTicket>> completion) =>
            TicketsAsync(includeMessages).Then(completion);

        public static Task<QvNetResponse<List<SupportMessage>>> MessagesAsync(int supportTicketId) =>
            Call.Get<List<SupportMessage>>($"/Support/Messages/{supportTicketId}");
        public static void Messages(int supportTicketId, RequestCompleteDelegate<List<SupportMessage>> completion) =>
            MessagesAsync(supportTicketId).Then(completion);

        /// <summary>
        /// The ticket id goes in the path and the text alone is the body: ticket 7 posts to
        /// /Support/Message/7.
        /// </summary>
        public static Task<QvNetResponse<int>> MessageAsync(int supportTicketId, string? messageContent) =>
            Call.Post<int>($"/Support/Message/{supportTicketId}", messageContent);
        public static void Message(int supportTicketId, string? messageContent, RequestCompleteDelegate<int> completion) =>
            MessageAsync(supportTicketId, messageContent).Then(completion);

        /// <summary>
        /// Takes a message id, not the ticket id used above; both are int, so the compiler won't
        /// catch a mix-up.
        /// </summary>
        public static Task<QvNetResponse<int>> MessageViewedAsync(int supportMessageId) => Call.Put<int>($"/Support/MessageViewed/{supportMessageId}");
        public static void MessageViewed(int supportMessageId, RequestCompleteDelegate<int> completion) =>
            MessageViewedAsync(supportMessageId).Then(completion);
    }
}
