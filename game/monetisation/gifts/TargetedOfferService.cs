/*
 * Fetches the backend's offers through AfterEachLoad and keeps those that suit this device and
 * player and have not been ignored. A reply first shortens the stored list of ignored ids, then
 * filters the offers, and finally raises the refresh event, whose handlers read
 * AvailableTargetedOffers. Inject starts the fetching and Cleanup ends it; a null fetching also
 * makes a late reply stop early.
 */
using System.Text.Json;
using QvNet;
using QvNet.Models;

namespace Nerith;

public class TargetedOfferService : ITargetedOffersService
{
    List<TargetedOffer> availableTargetedOffers = [];
    /// <summary>Null when it has been cleaned up.</summary>
    AfterEachLoad? fetching;

    public List<TargetedOffer> AvailableTargetedOffers => availableTargetedOffers;
    public Action? OnAvailableTargetedOffersRefreshed { get; set; }

    /// <summary>Read anew each time: a save from the cloud may have replaced them.</summary>
    static string[] ignoredTargetedOfferIDs
    {
        get => QvPlayerPrefs.GetStringArray(Utils.Prefs.IgnoredTargetedOfferIds);
        set => QvPlayerPrefs.SetStringArray(Utils.Prefs.IgnoredTargetedOfferIds, value);
    }

    public void Inject(IResolver resolver) => fetching = new(resolver, GetQvNetTargetedOffers);
    public void Initialize(Action<IService>? onInitialized = null) => availableTargetedOffers = [];

    public void Cleanup()
    {
        availableTargetedOffers.Clear();
        fetching?.Stop();
        fetching = null;
    }

    /// <summary>
    /// Empty ids are dropped on the way, and the whole array is written back through the property.
    /// </summary>
    public void IgnoreTargetedOffer(string offerId) => ignoredTargetedOfferIDs = [.. ignoredTargetedOfferIDs.Where(id => id.Length > 0), offerId];

    void GetQvNetTargetedOffers() => QvNetAPI.TargetedOfferController.Get(OnRequestQvNetTargetedOffers);

    void OnRequestQvNetTargetedOffers(int statusCode, List<TargetedOffer>? offers, ServerError error)
    {
        // This comes before the checks, so after a failed reply there are no offers, and no event
        // is raised.
        availableTargetedOffers.Clear();
        // A reply that can't be read is no empty list: that would forget which gifts were taken.
        if (fetching is null || statusCode != 200 || offers is null) return;
        offers.RemoveAll(offer => offer is null);
        // Ids that the backend no longer serves are forgotten, which keeps the stored list from
        // growing. With "1" and "2" stored and offers 2 and 5 served, "2" remains.
        var ignored = ignoredTargetedOfferIDs = Array.FindAll(ignoredTargetedOfferIDs, id => offers.Exists(offer => $"{offer.Id}" == id));
        // An offer without segments is refused here, because All in IsForThisPlayer would be true
        // for an empty sequence. The device test comes before the player test and drops offers
        // whose data can't be parsed.
        availableTargetedOffers = offers.FindAll(offer =>
            !ignored.Contains($"{offer.Id}") && offer.UserSegments is [_, ..] && IsForThisDevice(offer) && IsForThisPlayer(offer));
        OnAvailableTargetedOffersRefreshed?.Invoke();
    }

    static bool IsForThisDevice(TargetedOffer offer)
    {
        Dictionary<string, object?> code;
        try
        {
            code = Utils.Serialization.JsonToDictionary(offer.Data ?? "");
        }
        catch (JsonException)
        {
            NerithLog.LogError($"The targeted offer {offer.Id} is dropped: its content code is no JSON object.");
            return false;
        }
        return Admits(GiftableCreditDataBuilder.REGIONS_KEY, Utils.UserSegmentation.Locale.IsCurrentCountryIncludedInArray)
            && Admits(GiftableCreditDataBuilder.PLATFORMS_KEY, Utils.UserSegmentation.Platforms.IsCurrentPlatformIncludedInArray);

        // A missing key, or a value that is no string, sets no limit and admits the device.
        bool Admits(string key, Func<string[], bool> includesThis) => code.GetValueOrDefault(key) is not string list || includesThis(list.Split(','));
    }

    /// <summary>Every filter of every segment must hold, also those that the backend joins with "or".</summary>
    static bool IsForThisPlayer(TargetedOffer offer) => offer.UserSegments!.SelectMany(segment => segment?.Filters ?? [])
        .All(filter => filter?.UserPrefKey is { } key && QvPlayerPrefs.HasKey(key) && UserSegmentHandler.IsFilterValid(filter));
}
