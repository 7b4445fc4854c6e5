/*
 * Runs one flight of the kite at a time and tells its owner how it ended. ConfigureAndShow creates
 * a movement profile that leads moveTarget, while floatingOrbVfx chases that point and is what the
 * player sees. A flight ends by itself in OnPathComplete, or by a catch in OnTapped, after which
 * the owner calls OnRewardClaimed for the particles and the amount. The object is only hidden
 * between flights, so ConfigureAndShow has to reset what the last one left.
 */
using Bellhaven.EffectControlSystem;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;
using Engine.Motion;

namespace Nerith;

/// <summary>The runaway kite. It passes a few rooms, and can be caught once a flight.</summary>
/// <remarks>Its own node stays at the world's origin.</remarks>
public class FloatingAdObject : Component
{
    const float RiseOfCollection = 0.6f;
    /// <summary>How far from the shaft the longest amount still fits on the screen.</summary>
    const float AmountReach = 1.85f;

    public readonly record struct Configuration(FloatingAdData floatingAdData, Action<FloatingAdData> onObjectClicked, Action<FloatingAdData> onPathCompleted);

    [Data] Transform moveTarget;
    [Data] ParticleSystem collectionParticle;
    [Data] FloatingVideoAdOrbDirectionalMotion floatingOrbVfx;
    [Data] Transform dooberOrigin;
    /// <summary>Rises with the particles.</summary>
    [Data] Label amountText;
    [Data] EffectItem arrivalSound = new(), catchSound = new();

    Configuration config;
    FloatingAdMovementProfile? movementProfile;
    /// <summary>
    /// stopped holds the flight still, and focus can lift it again; tapped lasts until the next
    /// flight and rules out a second catch.
    /// </summary>
    bool stopped, tapped;

    public Transform DooberOrigin => dooberOrigin;

    public void ConfigureAndShow(Configuration config)
    {
        this.config = config;
        stopped = false;
        tapped = false;
        collectionParticle.Object.SetActive(false);
        // Stored before Configure, because a path without a second point runs OnPathComplete
        // inside that call and sets the field back to null.
        movementProfile = FloatingAdMovementProfileCreator.RetrieveMovementProfile(config.floatingAdData.MovementProfileKey);
        movementProfile.Configure(config, moveTarget, floatingOrbVfx, OnPathComplete);
        // Without rooms the flight is over already.
        if (movementProfile is null) return;
        floatingOrbVfx.Configure(config.floatingAdData.MoveSpeed);
        Object.SetActive(true);
        if (!PanelManager.HasActivePanels) PanelManager.Instance!.StartEffect(arrivalSound);
    }

    protected override void HandleFrame()
    {
        if (!stopped) movementProfile?.UpdatePath();
    }

    protected override void HandleFocus(bool focused)
    {
        // After a catch the kite has to stay where it was caught, even when the game regains
        // focus.
        if (!tapped && IsActive) SetMovementEnabled(focused);
    }

    protected override void HandleDestroy() => movementProfile?.DeInitialise();

    void OnPathComplete()
    {
        // Clears only the profile's copy of the configuration; the kite's own copy still serves
        // the callback below.
        movementProfile!.DeInitialise();
        movementProfile = null;
        Hide();
        config.onPathCompleted(config.floatingAdData);
    }

    public void OnTapped()
    {
        if (tapped) return;
        tapped = true;
        SetMovementEnabled(false);
        PanelManager.Instance!.StartEffect(catchSound);
        config.onObjectClicked(config.floatingAdData);
    }

    public void SetMovementEnabled(bool moveEnabled)
    {
        stopped = !moveEnabled;
        floatingOrbVfx.SetMovementEnabled(moveEnabled);
        // The kite's own node does not travel with the flight, so the particles and the parent of
        // the doober origin are brought to where the orb is seen.
        if (stopped) dooberOrigin.Object.Parent!.Transform.Position = collectionParticle.Transform.Position = floatingOrbVfx.VfxObjectPosition;
    }

    /// <param name="amount">To be written where the kite was.</param>
    public void OnRewardClaimed(double? amount = null)
    {
        amountText.Text = amount is { } earned ? "+" + NumberFormatter.FormatDouble(earned, roundDown: true) : "";
        // The text keeps the particles' height, but not always their X: at 2.4 it is written at
        // 1.85.
        amountText.Transform.Position = collectionParticle.Transform.Position with { X = Math.Clamp(collectionParticle.Transform.Position.X, -AmountReach, AmountReach) };
        ShowCollectionParticle();
    }

    public void ShowCollectionParticle()
    {
        floatingOrbVfx.Hide();
        collectionParticle.Object.SetActive(true);
        collectionParticle.Play();
        // A world height is given as a local one, which fits only while the nodes above the
        // particles add no offset or scale.
        collectionParticle.Transform.TweenLocalY(collectionParticle.Transform.Position.Y + RiseOfCollection, 1).Ease(Ease.OutQuart);
        Utils.VFX.Particles.ParticleFinishedCallback(collectionParticle, () =>
        {
            // By now the kite may be gone, or on its next flight.
            if (collectionParticle == null || !tapped) return;
            collectionParticle.Object.SetActive(false);
            Hide();
        });
    }

    /// <summary>
    /// Ends the flight without telling the owner, who must see to the next one.
    /// </summary>
    public void Hide()
    {
        floatingOrbVfx.SetMovementEnabled(false);
        Object.SetActive(false);
    }
}
