/*
 * Holds the frames of one story and answers what they need: sets, text styles, actors, and how
 * many copies of each actor. The lists are worked out from the frames at each call, while the
 * actor counts are cached until ConcreteFrames is assigned, which also raises OnScriptInvalidated.
 * Two static helpers build the terms for a line and its speaker.
 */
using Engine.Core;

namespace StorySequence;

/// <summary>A story, written as a record or in the short form that <see cref="StoryFileReader"/> reads.</summary>
public class StorySequenceScript : DataAsset, IStorySequenceScript
{
    public StorySequenceType storySequenceType;
    public bool forceExplainerReveal;
    /// <summary>Has no effect.</summary>
    public bool skeletalSkinNameHasBeenChangedSaveRequired;
    [Data] StorySequenceFrame[] _frames = [new()];

    /// <summary>
    /// Null until the counts are first asked for. Only the setter of ConcreteFrames clears it, so
    /// assign the array there after a change to have the actors counted again.
    /// </summary>
    Dictionary<IActorData, int>? _requiredActorCount;

    public event Action? OnScriptInvalidated;

    public string id => Name;
    public StorySequenceType StorySequenceType => storySequenceType;
    public bool ForceExplainerReveal => forceExplainerReveal;
    public IStorySequenceFrame[] Frames => _frames;

    public StorySequenceFrame[] ConcreteFrames
    {
        get => _frames;
        set
        {
            _frames = value;
            // Cleared before the event is raised, so a listener that reads RequiredActorCounts
            // gets the counts of the new frames.
            _requiredActorCount = null;
            OnScriptInvalidated.Raise();
        }
    }

    public Dictionary<IActorData, int> RequiredActorCounts => _requiredActorCount ??= CountActors();

    /// <summary>
    /// Null without frames, but an empty array where frames exist and none has a set, because
    /// OfType drops the nulls.
    /// </summary>
    public IStorySequenceSet[]? AllSets =>
        _frames.Length == 0 ? null : [.. _frames.Select(frame => frame.Set).OfType<IStorySequenceSet>().Distinct()];
    public string[] AllSetNames => [.. (AllSets ?? []).Select(set => set.Name)];
    public IStorySequenceSet? GetSetByName(string name) => AllSets?.FirstOrDefault(set => set.Name == name);

    public TextStyleDataAssetBase[] AllTextStyleDatas =>
        [.. _frames.Select(frame => frame.TextStyleDataAssetReference).OfType<TextStyleDataAssetBase>().Distinct()];
    public string[] AllTextStyleDataNames => Array.ConvertAll(AllTextStyleDatas, style => style.Name);

    public IActorData[] AllActorDatas => [.. _frames.SelectMany(frame => frame.Blocking).Select(b => b.Actor).OfType<IActorData>().Distinct()];
    public string[] AllActorDataNames => Array.ConvertAll(AllActorDatas, actor => actor.ID);

    /// <summary>The term of the line of a frame; frames count from 0, lines from 1.</summary>
    public static string DialogueTerm(string scriptName, int frameIndex) => $"Dialogue/{scriptName}_{frameIndex + 1:00}";

    /// <summary>The description of a line's term names its speaker. Empty where it has none.</summary>
    public static string ActorTerm(string dialogueTerm) => Terms.Description(dialogueTerm) is { Length: > 0 } speaker ? $"Actors/{speaker}" : "";

    /// <summary>
    /// Finds the most copies of each actor that any single frame needs, not their sum over the
    /// story. An actor who stands twice in frame 0 and once in frame 1 counts 2.
    /// </summary>
    Dictionary<IActorData, int> CountActors()
    {
        Dictionary<IActorData, int> most = [], now = [];
        foreach (var (frameIndex, frame) in _frames.Index())
        {
            // The running count belongs to one frame. Without this, copies would add up from frame
            // to frame.
            now.Clear();
            foreach (var (blockingIndex, blocking) in frame.Blocking.Index())
            {
                if (blocking.Actor is not { } actor)
                {
                    Logs.Warn($"Null actor data found in script {Name} at frame {frameIndex} blocking {blockingIndex}.");
                    continue;
                }
                now[actor] = now.GetValueOrDefault(actor) + 1;
                most[actor] = Math.Max(most.GetValueOrDefault(actor), now[actor]);
                // Counting also writes to the blocking: a skin name that the actor does not have,
                // or a missing one unless the actor has a skin named "", gives way to the default
                // skin.
                if (actor is SkeletalActorData && !actor.GetAllSkinNames().Contains(blocking.SkeletalSkinName ?? ""))
                    blocking.SkeletalSkinName = actor.DefaultSkinName;
            }
        }
        return most;
    }
}
