/*
 * Adds a stage test to a condition. Listen records the id of a stage as it begins, and subclasses
 * call IsInTargetStage inside their own handlers.
 */
using Engine.Core;

namespace Nerith.Offers;

/// <summary>A condition that counts in one stage only.</summary>
public abstract class StageSpecificOfferCondition<T>(string instanceId, string staticDataId) : OfferCondition<T>(instanceId, staticDataId)
    where T : class, IStageSpecificOfferConditionData
{
    /// <summary>The last stage that began while the condition listened.</summary>
    string? _currentStage;

    /// <summary>
    /// Until a stage has begun while the condition listened, this logs an error and returns false.
    /// </summary>
    protected bool IsInTargetStage() => IsSame(_data.TargetStage, _currentStage, nameof(_currentStage));

    /// <summary>
    /// Subclasses that override this must call it, or the stage is never recorded.
    /// </summary>
    protected override void Listen(ActionListeners actions) => actions.On<StageInitializedAction>(action => _currentStage = action.stage.stageData.id);

    public override void Cleanup(IEntityLoaderService entityLoaderService)
    {
        base.Cleanup(entityLoaderService);
        // A condition that is injected again must first hear a stage begin before it can match.
        _currentStage = null;
    }
}

public interface IStageSpecificOfferConditionData : IOfferConditionData
{
    string TargetStage { get; }
}

public abstract class StageSpecificOfferConditionData : OfferConditionData, IStageSpecificOfferConditionData
{
    [Data, GuidReference(typeof(IStageData))] string _targetStage = "";

    public string TargetStage => _targetStage;
}
