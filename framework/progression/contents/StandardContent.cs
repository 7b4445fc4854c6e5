using Engine.Core;

namespace Vantor.Implementation;

/// <summary>
/// The main game's content. After the last episode stands a placeholder stage, which repeats itself until new
/// episodes are added before it.
/// </summary>
public class StandardContent(string instanceId, string staticDataId) : Content(instanceId, staticDataId), IStandardContent
{
    public const string StageXXId = ContentIds.PlaceholderStage;
    public const string LevelCompleteKey = "LEVEL_COMPLETE";
    const string LastStageCompletedKey = "LAST_STAGE_COMPLETED";

    protected IStandardContentFeatures _standardContentFeatures;

    public virtual IStandardContentData standardContentData => (IStandardContentData)_contentData!;
    public virtual IStandardContentSavedData standardContentSavedData => (IStandardContentSavedData)_contentSavedData;
    public virtual IStandardContentFeatures standardContentFeatures => _standardContentFeatures;

    public override void Inject(IResolver resolver)
    {
        base.Inject(resolver);
        _standardContentFeatures = resolver.Resolve<IStandardContentFeatures>();
    }

    public override void Initialize()
    {
        base.Initialize();
        _standardContentFeatures.Initialize();
    }

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        _standardContentFeatures.Cleanup(entityLoaderService);
        _standardContentFeatures = null!;
        base.Cleanup(entityLoaderService);
    }

    /// <summary>Whether the player has completed fewer episodes than there are.</summary>
    public bool IsNewStagesAvailable() =>
        staticDataId == ContentIds.MainContent && Preferences.Has(LevelCompleteKey) && Preferences.GetInt(LevelCompleteKey) < _contentData!.stageIds.Length;

    /// <summary>The first stage not completed yet: the placeholder itself, as long as no episode was added before it.</summary>
    public string? GetNextStageIDLastCompleted()
    {
        if (!IsNewStagesAvailable())
            return null;
        var completed = Preferences.GetInt(LevelCompleteKey);
        return completed < 0 ? null : _contentData!.stageIds[completed];
    }

    protected override void EndStage()
    {
        StoreLastCompletedStageId(_currentStage?.instanceId);
        base.EndStage();
    }

    static void StoreLastCompletedStageId(string? stageId)
    {
        if (stageId is null or StageXXId)
            return;
        Preferences.SetText(LastStageCompletedKey, stageId);
        Preferences.Flush();
    }

    public override void BeginAscension()
    {
        StartAscension();
        // Every other stage ends with the game's mini-game, which then gives the score.
        if (currentStageId == StageXXId)
            EndAscension(0);
    }

    protected override void AdvanceStageWithoutReload()
    {
        if (currentStageId != StageXXId || !IsNewStagesAvailable())
        {
            base.AdvanceStageWithoutReload();
            return;
        }
        var advance = _actionService.Get<AdvanceStageXXOnAscension>();
        advance.Initialize(this);
        _actionService.Dispatch(advance, this);
    }
}
