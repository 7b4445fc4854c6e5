using System.Collections;
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>The tutorial's hand. It darkens the game, shows a copy of one control in front, and points at its middle.</summary>
/// <remarks>It stands on the story panel's object. A step counts as finished when it is shown, not when it is clicked.</remarks>
public partial class FTUHand : StorySequence.FTUHand, IInjectable
{
    /// <summary>Real seconds for a control to appear or come alive, before a forced step may be left without it.</summary>
    const float Patience = 1.5f;
    const float Breadth = 220;
    /// <summary>The fingertip reaches no further into a control, or it would hide the words on it.</summary>
    const float Rim = 20;

    /// <summary>The parent of the control's copy.</summary>
    [Data] RectTransform content;
    [Data] CanvasGroup? dim;
    /// <summary>Each hand has its fingertip at its own place, and one child that moves.</summary>
    [Data] SceneObject handUp, handDown, handLeft, handRight;
    /// <summary>The least distance from the control's middle to the fingertip.</summary>
    [Data] float handOffset = 5;
    [Data] float tweenPunchMultiplier = 10, tweenDuration = 1, tweenElasticity;
    [Data] int tweenVibrato = 1;

    /// <summary>Controls in the world are small, so their copies are shown a little larger.</summary>
    readonly float tweenWorldScaleModifier = 1.125f / (Screen.Height * 1.1f / Screen.Width * 0.5f);

    readonly List<CanvasGroup> turnedOff = [];
    Routine? showing;
    SceneObject? hand;
    Vector3 away;
    FTUTargetCopy? ftuTarget;

    public bool FTUActive { get; private set; }
    /// <summary>Only the control under the hand leads on. A step whose control is missing or dead forces nobody for long.</summary>
    public bool IsForcing { get; private set; }
    /// <summary>The control is nowhere to be seen, and no screen is open that could still bring it.</summary>
    public bool IsLost { get; private set; }
    public Transform? OriginalTarget { get; private set; }
    public Transform? FTUTarget => ftuTarget?.Transform;

    [Unused]
    public interface IFTUTargetPanel
    {
        PushButton FTUTargetButton { get; }
    }

    public void ShowFTUHand(HandTarget handTarget, HandOrientation handOrientation, bool forceInteraction)
    {
        Hide();
        FTUActive = true;
        IsForcing = forceInteraction;
        (hand, away) = handOrientation switch
        {
            HandOrientation.PointUp => (handUp, -Vector3.UnitY),
            HandOrientation.PointDown => (handDown, Vector3.UnitY),
            HandOrientation.PointLeft => (handLeft, Vector3.UnitX),
            HandOrientation.PointRight => (handRight, -Vector3.UnitX),
            _ => (null, default),
        };
        CompleteFtuGoal(handTarget);
        if (handTarget == HandTarget.NONE) NerithLog.LogError("FTU Hand target not set correctly");
        automaterCard = handTarget == HandTarget.Character_Collection_Automater ? FindAutomaterCard() : null;
        showing = StartRoutine(Follow(handTarget, forceInteraction));
    }

    public void Hide()
    {
        showing?.Stop();
        LetGo();
        FTUActive = IsForcing = IsLost = false;
    }

    /// <summary>The control may come late, go, or be made anew: its panel is opened by the click before.</summary>
    IEnumerator Follow(HandTarget target, bool force)
    {
        var patientUntil = Clock.RealNow + Patience;
        var hopefulUntil = patientUntil;
        while (true)
        {
            yield return null;
            var control = FindInSight(target, force);
            if (!ReferenceEquals(control, OriginalTarget))
            {
                LetGo();
                if (control != null) PointAt(control, target);
            }
            if (control != null || PanelManager.Instance!.GetActivePanel() is not StorySequencePanel) hopefulUntil = Clock.RealNow + Patience;
            IsLost = force && Clock.RealNow >= hopefulUntil;
            IsForcing = force && (ftuTarget is { IsUsable: true } || Clock.RealNow < patientUntil);
        }
    }

    void PointAt(Transform control, HandTarget target)
    {
        OriginalTarget = control;
        BringIntoView(control, target);
        ftuTarget = FTUTargetCopy.Make(control.RectTransform, content, IsInWorld(target) ? tweenWorldScaleModifier : 1);
        if (IsToBeRead(control)) TurnOffOthers();
        else dim?.TweenAlpha(1, 0.25);
        hand?.SetActive(true);
        hand?.Children[0].Transform.PunchPosition(away * tweenPunchMultiplier, tweenDuration, tweenVibrato, tweenElasticity).Loops(-1);

        if (ftuTarget.Button is not { } button) NerithLog.LogError("Failed to get PushButton for FTU", LogLevel.Warning);
        else if (Get<StorySequencePanel>() is { } panel)
        {
            panel.ButtonEvent = button.onClickActions;
            panel.AddNextFrameClicked();
        }
    }

    /// <summary>Whether the control lies on a panel that has darkened the game by itself. The player decides by its words, so it stays bright.</summary>
    static bool IsToBeRead(Transform control) => control.InParents<IPanel>() is { ContainsBlackTint: true } panel && !FooterPanel.IsTabScreen(panel);

    /// <summary>No other key can be pressed now. Where nothing is darkened, the keys themselves have to show it.</summary>
    void TurnOffOthers()
    {
        foreach (var key in Scenes.FindAll<PushButton>())
        {
            if (key == ftuTarget?.Button || key.InParents<StorySequencePanel>() != null || key.InParents<Canvas>() is not { Camera.ScreenSpace: true }) continue;
            var group = key.Get<CanvasGroup>() ?? key.Object.Add<CanvasGroup>();
            if (!group.Interactable) continue;
            group.Interactable = false;
            turnedOff.Add(group);
        }
    }

    void LetGo()
    {
        foreach (var group in turnedOff)
            if (group != null) group.Interactable = true;
        turnedOff.Clear();
        if (dim != null)
        {
            Tween.Kill(dim);
            dim.Alpha = 0;
        }
        if (hand is { Children: [{ Transform: var moving }, ..] })
        {
            Tween.Kill(moving);
            moving.LocalPosition = Vector3.Zero;
            hand.SetActive(false);
        }
        DestroyNow(ftuTarget?.Object);
        ftuTarget = null;
        OriginalTarget = null;
    }

    protected override void HandleLateFrame()
    {
        if (ftuTarget == null) return;
        ftuTarget.Follow();
        if (hand == null) return;
        var toEdge = Vector2.Dot(Vector2.Abs(away.AsVector2()), ftuTarget.RectTransform.Size * ftuTarget.Transform.LocalScale.AsVector2()) / 2;
        var tip = hand.Transform.Position = ftuTarget.Transform.Position + away * Math.Max(handOffset, toEdge - Rim);
        // An upright hand lies to the right of its fingertip, where the screen may end.
        hand.Transform.LocalScale = new(away.X == 0 && tip.X > Screen.Width - Breadth ? -1 : 1, 1, 1);
    }
}
