using Engine.Core;

namespace Bellhaven;

/// <summary>The ids that code treats specially: those that authors give, and those of the content that is loaded.</summary>
public class NerithIdManager : Singleton<NerithIdManager>, IInjectable
{
    const string GameShortHand = "game", SoftShortHand = "soft", HardShortHand = "hard";

    [Data] string mainGameContentId = "";
    [Data] string gameCurrencyTagId = "", softCurrencyTagId = "", hardCurrencyTagId = "";
    [Data] string associateTag = "", generatorTag = "", prizeAreaTag = "";
    [Data] string ascensionCharacterModifierGroup = "";
    [Data] string stageXXId = "", stageFiveId = "";
    [Data] string dockingBayId = "", driveheartId = "";

    string? currentContentID, gameCurrencyId, softCurrencyId, hardCurrencyId, currentStageId;
    ActionListeners? listeners;
    IEntityResolver? _entityResolver;

    public static string MainGameContentId => Instance!.mainGameContentId;
    public static string AssociateTag => Instance!.associateTag;
    public static string GeneratorTag => Instance!.generatorTag;
    public static string PrizeAreaTag => Instance!.prizeAreaTag;
    public static string AscensionCharacterModifierGroup => Instance!.ascensionCharacterModifierGroup;
    public static string StageXXId => Instance!.stageXXId;
    public static string StageFiveId => Instance!.stageFiveId;
    public static string DockingBayId => Instance!.dockingBayId;
    public static string DriveheartId => Instance!.driveheartId;

    /// <summary>The ids from here on are null until a content has loaded.</summary>
    public static string? CurrentContentID => Instance!.currentContentID;
    public static string? GameCurrencyId => Instance!.gameCurrencyId;
    public static string? SoftCurrencyId => Instance!.softCurrencyId;
    public static string? HardCurrencyId => Instance!.hardCurrencyId;
    /// <summary>The stage at which the content was loaded. For the present one ask the content.</summary>
    public static string? CurrentStageId => Instance!.currentStageId;

    public void Inject(IResolver resolver)
    {
        _entityResolver = resolver.Resolve<IEntityResolver>();
        listeners?.Stop();
        listeners = new ActionListeners(resolver.Resolve<IActionService>()).On<ContentInitializedAction>(OnContentInitialized);
    }

    protected override void Deinitialise()
    {
        listeners?.Stop();
        base.Deinitialise();
    }

    void OnContentInitialized(ContentInitializedAction action)
    {
        currentContentID = action.content.staticDataId;
        currentStageId = action.content.currentStageId;
        var currencies = _entityResolver?.ResolveAll<ICurrency>() ?? [];
        gameCurrencyId = WithTag(gameCurrencyTagId);
        softCurrencyId = WithTag(softCurrencyTagId);
        hardCurrencyId = WithTag(hardCurrencyTagId);

        string? WithTag(string tag) => Array.Find(currencies, currency => currency.currencyData.tagIds.Contains(tag))?.instanceId;
    }

    /// <summary>"game", "soft" and "hard" stand for currencies of the content that is loaded; any other text is an id already.</summary>
    public string? InterpretCurrencyId(string currency) => currency.Trim().ToLowerInvariant() switch
    {
        GameShortHand => gameCurrencyId,
        SoftShortHand => softCurrencyId,
        HardShortHand => hardCurrencyId,
        _ => currency,
    };

    /// <summary>Names the stage, or the whole event, for what is kept for each.</summary>
    public static string? GetUniqueStageId(IContent content) => content is IEventContent ? content.instanceId : content.currentStageId;
}
