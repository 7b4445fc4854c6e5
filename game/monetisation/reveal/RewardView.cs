using System.Numerics;
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>The first click or swipe opens the parcel, and each deals a card.</summary>
public class RewardView : NerithEntityView<IReward>, IPointerDown
{
    const float tweenDuration = 1, firstRewardTweenDuration = 0.8f, rewardTweenDuration = 0.3f, punchDuration = 0.2f;
    /// <summary>The string is heard before the paper gives way. The box is open by then, so it must be short.</summary>
    const float snipDuration = 0.05f;
    static readonly Vector3 endPositionReward = new(2, 368, 0), fourTurns = new(0, 1440, 0);

    /// <summary>Serves crates that have no look of their own.</summary>
    public string defaultCrateTypeId = "";
    /// <summary>Scale that the first card gains for a moment as it lands.</summary>
    public float landingPunch = 1.15f;

    [Data] PayoutCard reward;
    /// <summary>Carries the reward through the air, at a scale of 1 when it rests.</summary>
    [Data] Transform card;
    [Data] Label titleText, rewardCountText;
    [Data] Image lockedCrate, openCrate, crateOpenEffectsMask;
    [Data] SceneObject arrowPrompt, nextPrompt, rewardCount, backToLumaroomButton;
    [Data] Transform startArrowTransform, endArrowTransform;
    [Data] EffectItem? crateMaterialiseAudio, crateOpenedAudio;
    [Data] EffectController effectController;
    [Data] ParticleSystem[] cardEffectParticleSystems = [];

    readonly RewardModel model = new();
    /// <summary>The effects that the cards of this parcel have started.</summary>
    readonly List<EffectItem> collectEffects = [];
    CrateUIData? crate;
    bool touchStarted;
    Tween? mySequence;

    public int CardsLeft => model.rewardNumber;
    bool IsCardInFlight => mySequence is { IsActive: true };

    CrateUIData? LookOf(string crateTypeId) =>
        UIDatabaseContainer.Instance!.GetCrateDisplayData(crateTypeId) ?? UIDatabaseContainer.Instance.GetCrateDisplayData(defaultCrateTypeId);

    public void SetCrateType(string crateTypeId)
    {
        titleText.Text = QvTranslation.Get(QvTranslation.Key.BalanceData.DynamicName, fallback: QvTranslation.Get("UI/RewardsPanel/Title"), crateTypeId);
        if (LookOf(crateTypeId) is not { } look) return;
        crate = look;
        lockedCrate.Sprite = look.CrateLocked;
        openCrate.Sprite = look.CrateUnlocked;
        crateOpenEffectsMask.Sprite = look.CrateOpenEffectsMask;
        model.initialCardRevealed = false;
    }

    public void ShowReplicatingCrate(string crateTypeId)
    {
        if (LookOf(crateTypeId) is not { CrateLocked.TextureRect: var region } look || lockedCrate.Material is not { } material) return;
        material.SetVector("_AtlasPosition", new(region.X, region.Y, region.Width, region.Height));
        material.SetTexture("_MaterialisedMask", look.CrateLockedMaterialisationMask);
    }

    public void SetupRewards(CurrencyAmount[] payouts)
    {
        mySequence.KillTween();
        model.payoutResults = payouts;
        model.rewardNumber = payouts.Length;
        UpdateRewardCountText(payouts.Length);
        SetLocked(true);
        rewardCount.SetActive(true);
        HideBackToLumaroomButton();
        ResetTouches();
    }

    void SetLocked(bool locked)
    {
        model.locked = locked;
        lockedCrate.Object.SetActive(locked);
        arrowPrompt.SetActive(locked);
        openCrate.Object.SetActive(!locked);
        card.Object.SetActive(!locked);
        nextPrompt.SetActive(!locked);
    }

    public void UpdateRewardCountText(int count) => rewardCountText.Text = $"{count}";
    public void HideBackToLumaroomButton() => backToLumaroomButton.SetActive(false);

    public void ShowBackToLumaroomButton()
    {
        if (backToLumaroomButton.Active) return;
        backToLumaroomButton.SetActive(true);
        // It lies under every click, and the last card has only just landed.
        Pointer.TellOfNew(backToLumaroomButton);
        rewardCount.SetActive(false);
    }

    public void OnShow() => PanelManager.Instance!.StartEffect(crateMaterialiseAudio);

    /// <summary>Not called when the view is only switched off: a message may cover the panel, and the parcel must be there afterwards.</summary>
    public void OnHide()
    {
        mySequence.KillTween();
        foreach (var effect in collectEffects) PanelManager.Instance!.StopEffect(effect);
        collectEffects.Clear();
    }

    protected override void HandleDisable() => ResetTouches();

    protected override void HandleFrame()
    {
        if (model.rewardNumber > 0 || IsCardInFlight) ReadTouch();
        if (model.locked)
        {
            MoveArrow();
            openCrate.Sprite?.Expect();
        }
        // Once that key shows, a click anywhere is one on it, which must not cut the last card short.
        else if (model.rewardNumber == 0 && !IsCardInFlight) ShowBackToLumaroomButton();
    }

    /// <summary>The card has its front on both sides, or the turning one would show it in mirror writing.</summary>
    protected override void HandleLateFrame()
    {
        var (face, towardsPlayer) = (reward.Transform, Vector3.Transform(Vector3.UnitZ, card.LocalRotation).Z);
        face.LocalScale = face.LocalScale with { X = MathF.CopySign(face.LocalScale.X, towardsPlayer) };
    }

    void MoveArrow()
    {
        var arrow = arrowPrompt.Transform;
        if (Tween.IsRunning(arrow)) return;
        if (Math.Abs(arrow.LocalPosition.Y - endArrowTransform.LocalPosition.Y) < 1) arrow.Position = startArrowTransform.Position;
        else arrow.TweenLocalY(endArrowTransform.LocalPosition.Y, tweenDuration);
    }

    /// <summary>Only comes for a press that is meant for the parcel, and not for what lay there before.</summary>
    public void OnPointerDown(PointerEvent e)
    {
        touchStarted = true;
        model.fingerDownPosition = e.Position;
    }

    void ReadTouch()
    {
        var touch = Input.Touches.Count > 0 ? Input.Touches[0] : (Touch?)null;
        switch (touch?.Phase)
        {
            case TouchPhase.Moved when touchStarted:
                model.fingerUpPosition = touch.Value.Position;
                if (model.GetFingerPositionsNotZero() && model.SwipedEnoughDistance()) RevealReward();
                break;
            case TouchPhase.Ended or null when touchStarted:
                RevealReward();
                break;
        }
    }

    void ResetTouches()
    {
        touchStarted = false;
        model.fingerDownPosition = default;
        model.fingerUpPosition = default;
    }

    void RevealReward()
    {
        ResetTouches();
        if (model.locked) OpenCrate();
        // A click on a card in flight only hurries it.
        if (IsCardInFlight)
        {
            mySequence!.Complete();
            return;
        }
        UpdateRewardVisuals(model.payoutResults[^model.rewardNumber]);
        UpdateRewardCountText(--model.rewardNumber);
        nextPrompt.SetActive(model.rewardNumber > 0);
    }

    void OpenCrate()
    {
        SetLocked(false);
        new Sequence().Wait(snipDuration).Call(() => PanelManager.Instance?.StartEffect(crateOpenedAudio));
        if (crate is null) return;
        var atCrate = new StartOptions(EffectPosition: crate.CrateOpenEffectsPosition, EffectParent: effectController.Transform, SetLocalPos: true);
        effectController.StartEffect(crate.CrateOpenMainVFX, atCrate);
        effectController.StartEffect(crate.CrateOpenMaskedVFX, atCrate with { EffectParent = crateOpenEffectsMask.Transform });
    }

    void UpdateRewardVisuals(CurrencyAmount payout)
    {
        var isRegular = payout.currencyId == NerithIdManager.GameCurrencyId || payout.currencyId == NerithIdManager.SoftCurrencyId
            || payout.currencyId == NerithIdManager.HardCurrencyId;
        var amount = isRegular ? NumberFormatter.FormatDouble(payout.currencyAmount, roundDown: true) : $"{payout.currencyAmount}";
        var effect = reward.Show(payout, Utils.Constants.MULTIPLY_TRAILING_SPACE + amount)?.Effect;
        reward.ShowLevel(payout.currencyId, Unpaid(payout.currencyId));
        // The first card leaves an opening parcel, whose own sounds come before. It is heard as long before it lands as all others.
        mySequence = Deal().InsertCall(model.initialCardRevealed ? 0 : firstRewardTweenDuration - rewardTweenDuration, () => Sound(effect))
            .OnComplete(PlayEndEffects);
        model.initialCardRevealed = true;
    }

    void Sound(EffectItem? effect)
    {
        if (effect is null) return;
        PanelManager.Instance!.StartEffect(effect);
        collectEffects.Add(effect);
    }

    /// <summary>The bar counts the cards dealt so far. A parcel is paid before it opens, the hamper of a chapter's end afterwards.</summary>
    double Unpaid(string? currencyId)
    {
        double Sum(CurrencyAmount[] payouts) => payouts.Where(payout => payout.currencyId == currencyId).Sum(payout => payout.currencyAmount);
        var dealt = Sum(model.payoutResults[..^(model.rewardNumber - 1)]);
        return AscensionWatch.Begun ? dealt : dealt - Sum(model.payoutResults);
    }

    Sequence Deal()
    {
        (card.LocalRotation, card.LocalScale, card.Position) = (Quaternion.Identity, Vector3.Zero, openCrate.Transform.Position);
        card.LocalPosition += crate?.RewardStartPos ?? default;
        var seconds = model.initialCardRevealed ? rewardTweenDuration : firstRewardTweenDuration;
        var flight = new Sequence().Append(card.TweenLocalPosition(endPositionReward, seconds).Ease(Ease.InSine))
            .Join(card.TweenScale(1, seconds).Ease(Ease.InSine));
        return model.initialCardRevealed ? flight : flight.Join(card.TweenLocalAngles(fourTurns, seconds).Ease(Ease.InCubic))
            .Append(card.PunchScale(new(landingPunch), punchDuration, vibrato: 0));
    }

    void PlayEndEffects()
    {
        foreach (var system in cardEffectParticleSystems)
        {
            system.Stop();
            system.PlayUI();
        }
    }
}
