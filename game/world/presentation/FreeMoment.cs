using Engine.Core;

namespace Nerith;

/// <summary>Whether the player is free, so that each good moment has the screen to itself.</summary>
/// <remarks>
/// Whatever opens by itself waits for its turn: a panel with a <see cref="DisplayPriority"/> may leave that to the manager's queue, all else asks here.
/// The turns: panels in the manager's queue, then each newcomer with their card, their story and their welcome in the world,
/// then other stories, then all else.
/// </remarks>
public static class FreeMoment
{
    /// <summary>No panel and no story is open or about to open, and nothing is presented in the world.</summary>
    public static bool IsScreenFree =>
        PanelManager.Exists && !PanelManager.HasActivePanels && !PanelManager.Instance!.GetQueuedPanels().Any() && !WorldFocus.IsAnyRunning;

    /// <summary>The screen is free, and neither a newcomer nor a story waits for it.</summary>
    public static bool IsPlayerFree =>
        IsScreenFree && !NewcomerWaits && PanelManager.Instance!.GetPanel<StorySequencePanel>() is not { IsAnyStoryDue: true };

    public static bool NewcomerWaits => CharacterIntroductionManager.Instance is { HasQueuedItem: true } introductions && introductions.IsAlive();
}
