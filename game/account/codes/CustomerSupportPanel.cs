/*
 * Fetches the player's open gift codes, shows them one at a time and grants each when the backend
 * has answered that it is redeemed. The fetch hands its list to TakeCodes, which builds the stack,
 * and ShowCustomerSupportPanel presents the top. A press of the button puts a claim on the disk
 * and sends it. The reply removes the code from the stack, drops the claim, applies the gift,
 * saves, and shows the next one. The stack, the set of unanswered ids and the stored claims have
 * to agree throughout, or a gift could be offered or paid twice.
 */
using Engine.Core;
using Nerith.Offers;
using QvNet;
using QvNet.Models;
using Vantor.Implementation;

namespace Nerith;

/// <summary>Gifts from customer support. Each is a code at the backend, and is granted only when the backend has struck it off.</summary>
public class CustomerSupportPanel : Panel, IInjectable
{
    const int QVNET_GET_CONTENT_CODES_SUCCESS = 200, QVNET_REDEEM_CONTENT_CODE_SUCCESS = 200, DISCONNECT_CODE = 0, NotOurs = 410;

    [Data] CreditPanelView view;

    /// <summary>The ids of the codes whose redeeming has not been answered yet.</summary>
    readonly HashSet<string?> redeeming = [];
    /// <summary>
    /// The top is the gift on show. Filtering rebuilds the stack through Reverse, since a stack
    /// lists its top first and the constructor pushes in the order given: A, B, C pushed in turn
    /// are listed as C, B, A, and without Reverse A would end on top.
    /// </summary>
    Stack<ContentCodeData> unreedemedContentCodeDataStack = [];
    IEntityResolver _entityResolver;
    ICurrencyService _currencyService;
    SerializationService _serializationService;
    AfterEachLoad? fetching;

    public sealed record ContentCodeData(string? ID, string? QvNetUserID, GiftableCredit Gift)
    {
        public bool Valid => Gift.Data.ValidData;
        public List<CurrencyAmount> Currencies => Gift.Data.GiftableCurrencies;

        /// <summary>Null also for an invalid code that may be valid in another content.</summary>
        public string? ErrorMessage => Gift.Data.DataGenerationErrorMessage is not { } message ? null
            : ID is null || QvNetUserID is null ? "Error: " + message
            : $"Invalid content code: {ID} for QvNetUser: {QvNetUserID}. Error: {message}";
    }

    /// <summary>
    /// The fetcher comes last, because its callback leads to code that uses the services resolved
    /// before it.
    /// </summary>
    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        _currencyService = resolver.Resolve<ICurrencyService>();
        _serializationService = resolver.Resolve<SerializationService>();
        fetching = new(resolver, GetQvNetContentCodes);
    }

    public override void LoadPanel() => view.RedeemButton.onClickActions.Add(OnRedeemButtonPressed);

    protected override void Deinitialise()
    {
        fetching?.Stop();
        base.Deinitialise();
    }

    void GetQvNetContentCodes() => QvNetAPI.ContentCodeController.Get(OnRequestQvNetContentCodes);

    /// <summary>
    /// A reply with another status, or without a list, leaves the stack as it was. Ids reads a
    /// fresh copy of the claims, so a claim may be dropped while the loop over them runs.
    /// </summary>
    void OnRequestQvNetContentCodes(int statusCode, List<ContentCode>? codes, ServerError error)
    {
        // The reply may come after the panel has gone.
        if (!this.IsAlive()) return;
        if (statusCode != QVNET_GET_CONTENT_CODES_SUCCESS)
            NerithLog.LogError($"QvNet error accessing content codes. Error: {statusCode}: {error.message}", LogLevel.Warning, statusCode != DISCONNECT_CODE);
        else if (codes is null) NerithLog.LogError("Unable to retrieve content codes from QvNet", LogLevel.Warning);
        else
        {
            // These codes were struck off, and never granted here. The backend knows whether it was for this claim.
            foreach (var id in ContentCodeClaims.Ids.Where(id => !codes.Exists(code => code?.Id == id))) Redeem(id, ContentCodeClaims.Of(id));
            if (codes.Count > 0) TakeCodes(codes);
        }
    }

    /// <summary>
    /// Replaces the stack by the new list, whose last valid code ends on top. Codes with an
    /// unanswered request are left out, as they would be offered a second time. An invalid code
    /// with a message is logged and redeemed without a claim, and one without a message is left at
    /// the backend.
    /// </summary>
    void TakeCodes(List<ContentCode> codes)
    {
        ClearUnreedemedContentCodeDataStack();
        foreach (var code in codes.Where(code => code is not null && !redeeming.Contains(code.Id)).Select(GetContentCodeData))
            if (code.Valid) unreedemedContentCodeDataStack.Push(code);
            else if (code.ErrorMessage is { } message)
            {
                NerithLog.LogError(message, logToExternalCrashAnalytics: true);
                RedeemQvNetContentCode(code);
            }
        ShowCustomerSupportPanel();
    }

    ContentCodeData GetContentCodeData(ContentCode code) =>
        new(code.Id, code.UserId, new(new ContentCodeReader(_entityResolver).Build(code.Json ?? "", code.Id ?? "")));

    void ClearUnreedemedContentCodeDataStack() => unreedemedContentCodeDataStack.Clear();

    void ShowCustomerSupportPanel()
    {
        // Codes that cannot be granted now leave the stack without being redeemed, so a later
        // fetch can bring them again.
        unreedemedContentCodeDataStack = new(unreedemedContentCodeDataStack.Where(code => code.Gift.CanBeGranted(_entityResolver)).Reverse());
        if (!unreedemedContentCodeDataStack.TryPeek(out var top)) return;
        // The reply to the last gift may arrive while the panel is still closing after the press.
        FinishClosing();
        view.ConfigureView(_entityResolver, top.Gift.Data);
        Show(PanelBackButtonAction.Ignore);
    }

    /// <summary>
    /// The code stays on the stack until its reply comes. If the request fails, the panel stays
    /// closed until codes are next fetched or another reply shows it.
    /// </summary>
    void OnRedeemButtonPressed()
    {
        // A second click may come while the panel closes.
        if (!ReferenceEquals(PanelManager.Instance!.GetActivePanel(), this)) return;
        if (unreedemedContentCodeDataStack.TryPeek(out var top) && top.Gift.CanBeGranted(_entityResolver)) RedeemQvNetContentCode(top);
        Close();
    }

    /// <summary>
    /// The claim must be saved before it is sent: if the program ended in between, a later fetch
    /// could still ask for the gift with the same claim. When the save fails nothing is sent, and
    /// the next try gets the same claim from Make.
    /// </summary>
    void RedeemQvNetContentCode(ContentCodeData code)
    {
        if (!Utils.NetworkConnection.HasQvNetConnection || code.ID is not { } id) return;
        var claim = code.Valid ? ContentCodeClaims.Make(id) : null;
        if (claim is null || _serializationService.SaveAndWait()) Redeem(id, claim);
    }

    /// <param name="claim">Null for a code that brings nothing.</param>
    void Redeem(string id, string? claim)
    {
        // One request for each id at a time, since both the button and a fetch can lead here.
        if (!redeeming.Add(id)) return;
        QvNetAPI.ContentCodeController.Redeem(id, (statusCode, redeemed, error) =>
        {
            redeeming.Remove(id);
            // With this answer the claim is given up, or each later fetch would send it again.
            // After other failures it stays, to be tried again.
            if (statusCode == NotOurs) ContentCodeClaims.Drop(id);
            if (statusCode != QVNET_REDEEM_CONTENT_CODE_SUCCESS)
                NerithLog.LogError($"QvNet error redeeming content code {id}. Error: {statusCode}: {error.message}", LogLevel.Warning, logToExternalCrashAnalytics: true);
            else if (claim is not null && redeemed?.Id == id && this.IsAlive()) OnRedeemValidQvNetContentCodeComplete(GetContentCodeData(redeemed));
        }, claim);
    }

    /// <summary>Another load may have brought other codes to the top meanwhile, or a content without its currencies: then the claim waits for a later load.</summary>
    void OnRedeemValidQvNetContentCodeComplete(ContentCodeData code)
    {
        unreedemedContentCodeDataStack = new(unreedemedContentCodeDataStack.Where(other => other.ID != code.ID).Reverse());
        // Drop succeeds once for a claim, so a repeated reply grants nothing. The test of Valid
        // comes first, to keep the claim when this content cannot read the gift.
        if (code.Valid && ContentCodeClaims.Drop(code.ID!)) ApplyContentCodeRewardsToPlayer(code);
        ShowCustomerSupportPanel();
    }

    void ApplyContentCodeRewardsToPlayer(ContentCodeData code)
    {
        code.Gift.ApplyGiftableCurrenciesToPlayer(_entityResolver, _currencyService);
        // Nothing in this class saves between the dropping of the claim and this line, so that
        // both changes go out together.
        _serializationService.SaveAndWait();
        RewardFlights.Start(code.Currencies, view.DooberSpawnPoint);
    }
}
