/*
 * Adds to the general database the pictures of one event theme and a list that pairs activator ids
 * with story scripts. UIDatabaseContainer picks it by the inherited EventThemeID, and the lookups
 * by activator id all go through SequenceOf.
 */
using Engine.Core;
using Engine.Drawing;
using StorySequence;

namespace Nerith;

/// <summary>How one event theme looks, and the stories that it tells.</summary>
public class UIDatabaseEvent : UIDatabase
{
    [Data] Sprite? _eventIcon, _loadingScreenSplash, _panelLight;
    [Data] EventSequence[] _eventSequences = [];

    public Sprite? EventIcon => _eventIcon;
    public Sprite? LoadingScreenSplash => _loadingScreenSplash;
    /// <summary>What hangs in a row over its panels.</summary>
    public Sprite? PanelLight => _panelLight;
    public EventSequence[] EventSequences => _eventSequences;

    public bool HasEventActivatorId(string eventActivatorId) => SequenceOf(eventActivatorId) is not null;
    /// <summary>
    /// Null means either that no entry has this id or that the entry has no script;
    /// HasEventActivatorId tells the two apart.
    /// </summary>
    public StorySequenceScript? GetSequenceScript(string eventActivatorId) => SequenceOf(eventActivatorId)?.SequenceScript;

    EventSequence? SequenceOf(string activatorId) => Array.Find(_eventSequences, sequence => sequence.EventActivatorId == activatorId);

    public class EventSequence
    {
        [Data] string eventActivatorId = "";
        [Data] StorySequenceScript? sequenceScript;

        public string EventActivatorId => eventActivatorId;
        public StorySequenceScript? SequenceScript => sequenceScript;
    }
}
