using System.Collections;
using Engine.Core;

namespace Nerith;

/// <summary>Lets lights come on for a while.</summary>
public class ChateauMarlouxLightsController : RoomEffect
{
    const float lightsOnLength = 5.5f;

    [Data] SceneObject houseLights;

    Routine? burning;

    public void PlayLightAnimation()
    {
        // An earlier collection must not put out the light of this one.
        burning?.Stop();
        burning = StartRoutine(Burn());
    }

    IEnumerator Burn()
    {
        houseLights.SetActive(true);
        yield return Wait.Seconds(lightsOnLength);
        if (!IsAutomated) houseLights.SetActive(false);
    }
}
