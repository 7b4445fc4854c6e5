using Engine.Core;
using StorySequence;

namespace Nerith;

/// <summary>The tutorials in their order, by which analytics number them.</summary>
public class FTUSequenceList : Singleton<FTUSequenceList>
{
    [Data] StorySequenceScript[] ftuSequences = [];

    /// <summary>-1 for one that is not listed.</summary>
    public int GetSequenceIndex(IStorySequenceScript script) => Array.FindIndex(ftuSequences, listed => listed?.id == script.id);
}
