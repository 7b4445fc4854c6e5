using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Platform;

/// <summary>Stands in for a shop's page of ratings, in front of the whole game. It sends the stars nowhere, and says so.</summary>
[Order(-100)]
public sealed class RatingSheet : Component
{
    [Data] Image[] stars = [];
    [Data] Sprite full, empty;
    [Data] SceneObject leaveKey;

    int given;
    Action? answer;

    internal void Ask(Action onGiven)
    {
        answer = onGiven;
        Give(0);
        Object.SetActive(true);
    }

    public void One() => Give(1);
    public void Two() => Give(2);
    public void Three() => Give(3);
    public void Four() => Give(4);
    public void Five() => Give(5);

    public void Leave()
    {
        if (given > 0) Close(answer);
    }

    public void Cancel() => Close(null);

    protected override void HandleFrame()
    {
        // The key must not reach the panel behind.
        if (Input.TakeCancel()) Cancel();
    }

    void Give(int count)
    {
        given = count;
        for (var i = 0; i < stars.Length; i++) stars[i].Sprite = i < count ? full : empty;
        leaveKey.SetActive(count > 0);
    }

    void Close(Action? then)
    {
        answer = null;
        Object.SetActive(false);
        then?.Invoke();
    }
}
