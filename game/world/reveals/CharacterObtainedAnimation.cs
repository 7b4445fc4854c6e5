using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>Presents somebody new: a first row of lights, their details, a second row.</summary>
public class CharacterObtainedAnimation : Component
{
    [Data] KestrixEffect? kestrixStart, kestrixEnd;
    [Data] SceneObject characterDetails;
    [Data] SceneObject? newCharacterEffect;
    [Data] float kestrixEndDelay = 0.1f;

    /// <summary>On a panel that still waits to be shown, the animation begins when the panel comes.</summary>
    bool isDue;

    public void NewCharacterEffect()
    {
        StopRoutines();
        newCharacterEffect?.SetActive(true);
        characterDetails.SetActive(false);
        kestrixEnd?.HideKestrix();
        isDue = true;
        if (Object.ActiveInScene) StartRoutine(Reveal());
    }

    protected override void HandleEnable()
    {
        if (isDue) NewCharacterEffect();
    }

    IEnumerator Reveal()
    {
        if (kestrixStart?.StartRevealKestrix() is { } start) yield return start;
        characterDetails.SetActive(true);
        yield return Wait.RealSeconds(kestrixEndDelay);
        if (kestrixEnd?.StartRevealKestrix() is { } end) yield return end;
        isDue = false;
    }
}
