/*
 * Copies the normalised position of one or more leading scroll views to this one, and the height
 * of their content if matchSize is set. Waking and MatchScrollValue subscribe to leaders,
 * OnLeaderMoved copies while the component is active, and destruction takes the subscriptions
 * back.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Makes one list move with another.</summary>
[Unused]
public class ScrollWithScrollRect : Component
{
    [Data] ScrollView scrollView;
    [Data] ScrollView? otherScrollView;
    [Data] bool matchSize = true;
    readonly List<(ScrollView Leader, Action<Vector2> Follow)> followed = [];

    protected override void HandleWake()
    {
        scrollView.Inertia = false;
        if (otherScrollView != null) MatchScrollValue(otherScrollView);
    }

    protected override void HandleDestroy()
    {
        foreach (var (leader, follow) in followed) leader.Changed -= follow;
        followed.Clear();
    }

    /// <summary>Lets this list follow another one too.</summary>
    public void MatchScrollValue(ScrollView otherScrollView)
    {
        // The closure ties the leader to its handler. The list keeps an equal delegate, with which
        // HandleDestroy can unsubscribe.
        void Follow(Vector2 position) => OnLeaderMoved(otherScrollView, position);
        otherScrollView.Changed += Follow;
        followed.Add((otherScrollView, Follow));
    }

    void OnLeaderMoved(ScrollView leader, Vector2 position)
    {
        if (!IsActive) return;
        // The size goes first, since a normalised position is a share of the room to scroll, which
        // depends on the height.
        if (matchSize && scrollView.Content is { } content && leader.Content is { } model && content.SizeDelta.Y != model.SizeDelta.Y)
            content.SizeDelta = content.SizeDelta with { Y = model.SizeDelta.Y };
        scrollView.NormalisedPosition = scrollView.Movement == ScrollMovement.Clamped ? Vector2.Clamp(position, Vector2.Zero, Vector2.One) : position;
    }
}
