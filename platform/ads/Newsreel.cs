using Engine.Controls;
using Engine.Core;
using Engine.Motion;

namespace Platform;

/// <summary>A notice with its little film, in front of the whole game. It removes itself when the lights have come up.</summary>
[Order(-100)]
public sealed class Newsreel : Component
{
    public const int Notices = 12;

    /// <summary>A frame that is longer was not watched: the computer has slept.</summary>
    const float LongestFrame = 0.25f;

    [Data] float seconds = 10;
    [Data] SceneObject screen, promisePlate;
    [Data] LocalisedText headline, notice, promiseWhat, promiseHowMuch;
    [Data] Image ring;
    [Data] Label countdown;
    /// <summary>The trigger "Close" leads to a clip that calls <see cref="Remove"/>.</summary>
    [Data] Animator house;

    Action? onClicked;
    float watched;

    public bool IsRunning { get; private set; }
    public bool WasSkipped { get; private set; }

    /// <param name="number">From 1.</param>
    internal void Begin(int number, AdPromise? promise, Action clicked)
    {
        headline.Term = $"UI/Newsreel/Headline_{number:00}";
        notice.Term = $"UI/Newsreel/Notice_{number:00}";
        promisePlate.SetActive(promise is not null);
        if (promise is not null)
        {
            promiseWhat.Term = promise.what;
            promiseHowMuch.Term = promise.howMuch;
        }
        if (Assets.Load<SceneObject>($"ads/films/{number:00}") is { } film) Clone(film, screen);
        else Log.Error($"Notice {number} has no film.");
        onClicked = clicked;
        IsRunning = true;
        ShowTime();
    }

    public void Click() => onClicked?.Invoke();

    public void Skip()
    {
        if (!IsRunning) return;
        WasSkipped = true;
        Close();
    }

    public void Remove() => Destroy(Object);

    protected override void HandleFrame()
    {
        // Also while it closes: the key must not reach the panel behind.
        if (Input.TakeCancel()) Skip();
        if (!IsRunning || AdNetwork.Current.IsPaused) return;
        watched = Math.Min(seconds, watched + Math.Min(Clock.RealDelta, LongestFrame));
        ShowTime();
        if (watched == seconds) Close();
    }

    void ShowTime()
    {
        ring.FillAmount = 1 - watched / seconds;
        countdown.Text = $"{Math.Ceiling(seconds - watched)}";
    }

    void Close()
    {
        IsRunning = false;
        house.SetTrigger("Close");
    }
}
