/*
 * Runs a callback once a particle system has ended, using a coroutine that looks again each frame,
 * and sets the alpha of images.
 */
using System.Collections;
using Engine.Controls;
using Engine.Drawing;

namespace Bellhaven;

static partial class Utils
{
    public static class VFX
    {
        public const float MAX_ALPHA = 1, MIN_ALPHA = 0;

        public static class Particles
        {
            public static void ParticleFinishedCallback(ParticleSystem? particleSystem, Action? onComplete)
            {
                // Without a CoroutineHelper instance no wait starts, and onComplete is not called.
                CoroutineHelper.Instance?.StartRoutine(Wait());

                IEnumerator Wait()
                {
                    while (particleSystem != null && particleSystem.IsAlive()) yield return null;
                    // A null particle system skips the wait, so the callback still runs.
                    onComplete?.Invoke();
                }
            }
        }

        [Unused]
        public static class Images
        {
            public static void SetImageAlpha(Image image, float alpha) => image.Alpha = alpha;
        }
    }
}
