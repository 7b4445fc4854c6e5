/*
 * Carries out the turning points of a stage: its start, the payout at its end and the move to the
 * next one. Content and Stage hand over their arguments through Initialize and then dispatch the
 * action. The payout leaves the stage as it is; only the advance actions clear its records and
 * change the saved stage id.
 */
using Engine.Core;

namespace Vantor.Implementation;

/// <summary>Sets the starting balances of a stage.</summary>
public class NewStageStateAction : BaseAction, IStateAction
{
    ICurrencyService _currencyService;

    public virtual IStage stage { get; private set; }

    public virtual void Inject(IResolver resolver) => _currencyService = resolver.Resolve<ICurrencyService>();
    public virtual void Initialize(IStage stage) => this.stage = stage;

    public virtual void Apply()
    {
        // Balances come first: if setting one throws, the stage isn't marked as started, and its
        // next Initialize tries again.
        GrantStartingCurrencies();
        stage.stageSavedData.BeginStage();
    }

    protected virtual void GrantStartingCurrencies()
    {
        // Replaces what is left from the stage before: a balance of 500 with a starting amount of
        // 10 becomes 10.
        foreach (var amount in stage.stageData.startingCurrencyAmounts)
            _currencyService.SetCurrencyAmount(amount.currencyId, amount.currencyAmount, null);
    }

    public override void ResetAction() => stage = null!;
}

/// <summary>Leaves a stage for good: its generators and goals start anew, and the content goes on to the next.</summary>
public class AdvanceStageStateAction : BaseAction, IStateAction
{
    protected IContent _content;
    protected IStage _previousStage;

    public virtual IContent content => _content;
    public virtual IStage previousStage => _previousStage;

    public virtual void Inject(IResolver resolver) { }

    public virtual void Initialize(IContent content)
    {
        _content = content;
        // Remembered here because the content drops this stage when it reloads. A stage must be
        // loaded at this point, as Apply goes through its generators and goals.
        _previousStage = content.currentStage!;
    }

    public virtual void Apply()
    {
        AscendCurrentStage();
        // The stage is still loaded, so nextStageId counts from the one being left.
        SetCurrentStageId(_content.nextStageId);
    }

    protected virtual void AscendCurrentStage()
    {
        foreach (var generator in _previousStage.generatorEntities) generator.generatorEntitySavedData.Ascend();
        // Finished slots hold null and are passed over. Goals claimed earlier were already reset
        // by Stage when their slot moved on.
        foreach (var goal in _previousStage.activeGoals) goal?.goalSavedData.Ascend();
        // Deletes the record as well, so Content can't take this stage for the one to go on with
        // if its own record is lost.
        _previousStage.stageSavedData.Ascend();
    }

    protected void SetCurrentStageId(string? stageId)
    {
        // Without a next stage the saved id stays, and a reload brings the same stage back with
        // its records cleared.
        if (string.IsNullOrEmpty(stageId)) VantorLog.LogWarning("No valid nextStageId found in Content with Id: " + _content.instanceId);
        else _content.contentSavedData.currentStageId = stageId;
    }

    public override void ResetAction()
    {
        _content = null!;
        _previousStage = null!;
    }
}

/// <summary>Leaves the placeholder at the end of the game, once new stages have been added.</summary>
public class AdvanceStageXXOnAscension : AdvanceStageStateAction
{
    /// <summary>
    /// The base type is listed too, so that listeners for an ordinary advance hear of this one.
    /// </summary>
    public AdvanceStageXXOnAscension() => _typesToDispatchAs = [typeof(AdvanceStageXXOnAscension), typeof(AdvanceStageStateAction)];

    public override void Apply()
    {
        AscendCurrentStage();
        // The completed count serves as index, in place of the position after the placeholder:
        // with 12 completed out of 14 stages the player goes on with stageIds[12], the thirteenth.
        if (_content is StandardContent standardContent) SetCurrentStageId(standardContent.GetNextStageIDLastCompleted());
        else Log.Error("Unable to get StandardContent");
    }
}

/// <summary>Pays the rewards of an ascension: those shown before, or new ones.</summary>
public class AscensionCompleteStateAction : GrantRewardStateAction
{
    public AscensionCompleteStateAction() => _typesToDispatchAs = [typeof(AscensionCompleteStateAction), typeof(GrantRewardStateAction)];

    public virtual IContent content { get; private set; }
    public virtual double ascensionScore { get; private set; }

    public virtual void Initialize(IContent content, double ascensionScore)
    {
        this.content = content;
        this.ascensionScore = ascensionScore;
    }

    public override void Apply()
    {
        // Rewards already prepared are paid as they are, and the score is then ignored. It counts
        // only when there are none.
        if (_rewardService.AscensionPayoutRewards is not { Length: > 0 }) _rewardService.CalculateAscensionRewards(ascensionScore);
        _payoutResults = _rewardService.AscensionPayoutRewards ?? [];
        // Cleared once taken, or the next ascension would find these and pay them again.
        _rewardService.AscensionPayoutRewards = null;

        var context = new AnalyticsContext();
        context.currencyInContext.Source = AnalyticsContext.SourceCrateReward;
        context.currencyInContext.SubSource = AnalyticsContext.SourceAscensionCrate;
        // Still the stage being ended, as the payout comes before the advance.
        context.currencyInContext.ItemName = context.currencyInContext.ItemType = content.currentStageId;
        GrantPayouts(_payoutResults, context, false);
    }

    public override void ResetAction()
    {
        base.ResetAction();
        content = null!;
        ascensionScore = 0;
    }
}
