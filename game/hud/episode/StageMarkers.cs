using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>The jobs of a chapter in a row: a marker for each, and how many are done.</summary>
public class StageMarkers : Component
{
    /// <summary>Holds the markers, and a last child that is none.</summary>
    [Data] SceneObject container;
    [Data] Label count;
    /// <summary>Among more markers each is too small for a tick.</summary>
    [Data] int mostTicks;

    EpisodeMarker[] Markers => field ??= [.. container.Children.SkipLast(1).Select(child => child.Get<EpisodeMarker>()).OfType<EpisodeMarker>()];

    public void Lay(int required)
    {
        var markers = container.Children;
        if (markers.Count - 1 < required) NerithLog.LogError("You have exceeded the maximum Episode Marker count. Make More Episode Markers");
        else for (var i = 0; i < markers.Count - 1; i++) markers[i].SetActive(i < required);
        foreach (var marker in Markers) marker.HasTick = required <= mostTicks;
    }

    /// <param name="storyCounts">The numbers of done jobs that a story follows.</param>
    public void Show(int completed, int required, ICollection<int> storyCounts)
    {
        for (var i = 0; i < Markers.Length; i++) Markers[i].SetStatus(i < completed, storyCounts.Contains(i + 1));
        count.Text = $"{Math.Min(completed, required)}/{required}";
    }

    /// <summary>Shows how the last job that is done fills its marker.</summary>
    public void FillLast(int completed)
    {
        if (Object.ActiveInScene && completed <= Markers.Length) Markers[completed - 1].Fill();
    }
}
