using Engine.Core;
using StorySequence;

namespace Nerith;

/// <summary>The game's player, which stays from story to story. It tells of each step, and reports how long each line was read.</summary>
public class StorySequencePlayer : StorySequencePlayerBase, IInjectable
{
    double frameTime;
    IAnalyticsService? analyticsService;

    /// <summary>The last comes after <see cref="StorySequencePlayerBase.OnStorySequenceComplete"/>, so that the panel is free for the next story.</summary>
    public event Action<IStorySequenceScript>? OnSequenceLoaded, OnSequenceStarted, OnSequenceCompleted;
    public event Action<IStorySequenceFrame, int>? OnFramePlayed;
    public event Action<int>? OnFrameSet;

    public void Inject(IResolver resolver) => analyticsService = resolver.Resolve<IAnalyticsService>();

    public override void PlayScript(IStorySequenceScript script, int startFrame, bool editMode, bool hideSets)
    {
        Load(script, editMode);
        OnSequenceLoaded.Raise(script);
        frameTime = Clock.RealNow;
        MoveTo(startFrame);
        // A script without frames is over by now.
        if (CurrentStorySequenceScript != script || IsComplete) return;
        OnSequenceStarted.Raise(script);
        if (script.Name.Contains("_FTU_")) ReportTutorial(script);
    }

    public override void AdvanceFrame(int deltaFrames)
    {
        if (CurrentStorySequenceScript is null) return;
        if (deltaFrames > 0) ReportFrame();
        frameTime = Clock.RealNow;
        base.AdvanceFrame(deltaFrames);
    }

    public override void JumpToFrame(int frameIndex)
    {
        if (CurrentStorySequenceScript is null) return;
        base.JumpToFrame(frameIndex);
        OnFrameSet.Raise(frameIndex);
    }

    protected override void ProcessFrameChange(IStorySequenceFrame frame)
    {
        base.ProcessFrameChange(frame);
        OnFramePlayed?.Invoke(frame, FrameIndex);
    }

    protected override void UpdateMusic(IStorySequenceFrame frame, bool isStaged)
    {
        if (!isStaged) return;
        // A story over the running game has no music of its own, and leaves the game's alone.
        if (CurrentScriptName.Contains("_FTU") || CurrentScriptName.Contains("_EXP") || CurrentScriptName.Contains("_LI")) StopAllMusic();
        else base.UpdateMusic(frame, isStaged);
    }

    protected override void Complete(IStorySequenceScript script)
    {
        base.Complete(script);
        OnSequenceCompleted.Raise(script);
    }

    void ReportTutorial(IStorySequenceScript script)
    {
        var number = (FTUSequenceList.Instance?.GetSequenceIndex(script) ?? -1) + 1;
        analyticsService?.SendEvent(AnalyticsContext.EventNameTutorial, new()
        {
            ["name"] = AnalyticsContext.EventNameTutorial, ["chainName"] = $"{script.Name}|{number:000}", ["chainNumber"] = number,
        });
    }

    void ReportFrame() => analyticsService?.SendEvent(AnalyticsContext.EventNameDialogueEvent, new()
    {
        ["name"] = CurrentScriptName, ["plotPoint"] = FrameIndex, ["dialogScreen"] = FrameIndex, ["totalDialog"] = Length,
        ["duration"] = (int)MathF.Round((float)(Clock.RealNow - frameTime)),
    });
}
