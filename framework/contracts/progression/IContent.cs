namespace Vantor.Framework;

/// <summary>A playable campaign, the main game or a live event: an ordered list of stages, one of them loaded.</summary>
public interface IContent : IEntity, IInjectable
{
    IContentData contentData { get; }
    IContentSavedData contentSavedData { get; }
    /// <summary>Null between the unloading of one stage and the loading of the next.</summary>
    IStage? currentStage { get; }
    /// <summary>Null on the last stage.</summary>
    string? nextStageId { get; }
    string? currentStageId { get; }
    int currentStageIndex { get; }
    void BeginAscension();
    void EndAscension(double ascensionScore);
    /// <param name="onlyAdvanceId">Moves the saved stage on and leaves the loaded one in place.</param>
    void AdvanceStage(bool onlyAdvanceId);
}

public interface IContentData : IEntityData, IStaticData, ISavedDataProvider
{
    string[] stageIds { get; }
    CurrencyAmount[] initialCurrencyAmounts { get; }
    /// <summary>Seconds.</summary>
    long softCurrencyAdCooldownDuration { get; }
}

public interface IContentSavedData : ISavedData, IInjectable
{
    bool hasStarted { get; set; }
    string currentStageId { get; set; }
    long lastSoftCurrencyAdOffer { get; set; }
    void MarkItemAsPurchased(string id);
    bool HasItemBeenPurchased(string id);
}

public interface IContentDataAsset<out T> : IGuidReferenceableAsset<T> where T : IContentData
{
}
