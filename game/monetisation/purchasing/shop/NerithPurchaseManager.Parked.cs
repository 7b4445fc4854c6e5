/*
 * Stores paid purchases as JSON in the player prefs and grants them once their items can be
 * resolved. Granting needs both a loaded content and an answer from the shop, so it is tried when
 * a content load completes and again when the shop opens or fails to. Each entry is matched to a
 * loaded item by name, applied, and struck from the stored text at once; entries without a match
 * wait for a later try. A popup then tells the player the outcome.
 */
using System.Text.Json;
using Engine.Core;
using Platform;
using ParkedPurchases = System.Collections.Generic.Dictionary<string, System.Collections.Generic.List<Nerith.PendingEventPurchaseContainer?>?>;

namespace Nerith;

// Purchases that arrived while their item was not loaded, by the content that they were thought to belong to.
partial class NerithPurchaseManager
{
    public const string PENDING_CONTENT_SPECIFIC_PURCHASE_NOTIFICATION_BODY_LOCALISATION_KEY = "UI/PendingContentSpecificPurchase/Notification/Body";
    public const string PENDING_CONTENT_SPECIFIC_PURCHASE_CONFIRMATION_BODY_LOCALISATION_KEY = "UI/PendingContentSpecificPurchase/Confirmation/Body";
    public const string PENDING_CONTENT_SPECIFIC_PURCHASE_CONTACTSUPPORT_BODY_LOCALISATION_KEY = "UI/PendingContentSpecificPurchase/ContactSupport/Body";
    public const string PendingPurchasesKey = Utils.Prefs.PendingContentSpecificPurchaseRewardsKey;

    /// <summary>The content whose load completed last.</summary>
    IContent? _content;

    /// <summary>
    /// The key's presence alone means that something is parked, which is why saving an empty
    /// dictionary deletes the key.
    /// </summary>
    public bool HasPendingPurchases() => QvPlayerPrefs.HasKey(PendingPurchasesKey);

    /// <summary>Read anew each time: a save from the cloud may have replaced the text.</summary>
    public ParkedPurchases LoadPendingPurchaseDictionary()
    {
        if (!HasPendingPurchases()) return [];
        var text = QvPlayerPrefs.GetString(PendingPurchasesKey);
        if (Read(text) is { } parked) return parked;
        NerithLog.LogToExternalCrashAnalytics(
            "Failed to obtain pending event purchase dictionary within the NerithPurchaseManager. Potential loss of purchasing data!");
        // The text is copied to a second key before the next line deletes the first, so it
        // survives for inspection. Another unreadable text would overwrite that copy.
        QvPlayerPrefs.SetString(PendingPurchasesKey + "_unreadable", text);
        SavePendingPurchaseDictionary([]);
        return [];

        static ParkedPurchases? Read(string text)
        {
            try
            {
                return WebJson.Read<ParkedPurchases>(text);
            }
            catch (JsonException)
            {
                return null;
            }
        }
    }

    public void SavePendingPurchaseDictionary(ParkedPurchases dictionary)
    {
        if (dictionary.Count > 0) QvPlayerPrefs.SetString(PendingPurchasesKey, WebJson.Write(dictionary));
        else if (HasPendingPurchases()) QvPlayerPrefs.DeleteKey(PendingPurchasesKey);
    }

    /// <summary>Older versions kept a binary object here. Loading puts aside what can't be read.</summary>
    public void TryPatch() => PatchingManager.Patch(new(1, 12, 1), () =>
    {
        // When the old format can't be converted, nothing is saved here and the text stays as it
        // was for the load below to judge.
        if (Utils.Serialization.ByteArrayStringToObject<ParkedPurchases>(QvPlayerPrefs.GetString(PendingPurchasesKey)) is { } old) SavePendingPurchaseDictionary(old);
        LoadPendingPurchaseDictionary();
    });

    public void OnAsyncLoadComplete(IContent content)
    {
        _content = content;
        // The report of a purchase needs its price. At the first load the shop's answer is a moment away.
        if (HasShopAnswered) GrantPendingPurchases();
    }

    public override void OnInitialized(LocalShop controller)
    {
        // The base call comes first because it hands the shop to ProductManager, where the report
        // of a granted purchase looks up its product.
        base.OnInitialized(controller);
        GrantPendingPurchases();
    }

    public override void OnInitializeFailed(InitializationFailureReason reason, string? message)
    {
        base.OnInitializeFailed(reason, message);
        // A shop that fails to open doesn't hold back what is already paid for; the report then
        // goes without its product.
        GrantPendingPurchases();
    }

    void GrantPendingPurchases()
    {
        // The content that loaded last may have gone again by the time the shop answers, hence the
        // check that it still resolves.
        if (!HasPendingPurchases() || _content is null || !_entityResolver.CanResolve<IContent>(_content.instanceId)) return;
        var parked = LoadPendingPurchaseDictionary();
        // Covers all purchasable items that resolve now, so the content id under which an entry
        // was parked doesn't limit where it is granted. That id serves only as a key and in the
        // log.
        var purchasablesInContent = _entityResolver.ResolveAll<IPurchaseable>();
        var (isAnyGranted, isAnyLost) = (false, false);
        foreach (var (contentId, entries) in parked.ToArray())
        {
            // Loops over copies, because Strike removes from both the list and the dictionary
            // meanwhile. A list that is null counts as empty.
            foreach (var (index, entry) in (entries ?? []).ToArray().Index())
            {
                if (string.IsNullOrEmpty(entry?.iapName))
                {
                    NerithLog.LogError((entry is null ? $"{nameof(PendingEventPurchaseContainer)} is null" : $"IAPName is: '{entry.iapName}'")
                        + $" within the {nameof(ProcessPurchasable)} method inside of the {nameof(NerithPurchaseManager)} class. "
                        + $"The content id is {contentId}, with a purchase index of {index}.");
                    // An entry without a name can never be matched, so it is dropped and the
                    // player is pointed to support, unless another entry is granted in the same
                    // pass.
                    isAnyLost = true;
                    Strike(entry);
                }
                else if (Array.Find(purchasablesInContent, item => item.IapName == entry.iapName) is { } item)
                    isAnyGranted |= ProcessPurchasable(entry, item, () => Strike(entry));
            }

            // Saves after each removal rather than once at the end. With A and B parked, the
            // stored text holds only B once A is granted, so a failure at B can't bring A back.
            void Strike(PendingEventPurchaseContainer? entry)
            {
                entries!.Remove(entry);
                if (entries.Count == 0) parked.Remove(contentId);
                SavePendingPurchaseDictionary(parked);
            }
        }
        // With nothing granted or dropped, the stored text is unchanged and the player sees no
        // popup.
        if (!isAnyGranted && !isAnyLost) return;
        SaveAndWait();
        GenericPopupPanel.ShowPanel(isAnyGranted ? PENDING_CONTENT_SPECIFIC_PURCHASE_CONFIRMATION_BODY_LOCALISATION_KEY
            : PENDING_CONTENT_SPECIFIC_PURCHASE_CONTACTSUPPORT_BODY_LOCALISATION_KEY, null, PanelBackButtonAction.Close);
    }

    /// <param name="strike">Runs straight after the grant, before anybody who might save hears of it.</param>
    /// <returns>False when granting failed; then it stays parked.</returns>
    bool ProcessPurchasable(PendingEventPurchaseContainer entry, IPurchaseable item, Action strike)
    {
        var context = new AnalyticsContext { eventDataContext = { Source = AnalyticsContext.SourceStore } };
        Describe(context, entry.transactionID, entry.isoCurrencyCode);
        context.eventDataContext.SetValue("product", ProductManager.GetProduct(entry.iapName!));
        try
        {
            item.ApplyPurchase(context);
        }
        catch (Exception failure)
        {
            // Returning before the strike leaves the entry stored, and the loop goes on with the
            // others.
            NerithLog.LogToExternalCrashAnalytics(failure);
            return false;
        }
        strike();
        _purchasingService.MarkItemAsPurchased(item);
        _purchasingService.SendAnalyticsEventForSuccessfulPurchase(context, entry.iapName!, item);
        return true;
    }
}
