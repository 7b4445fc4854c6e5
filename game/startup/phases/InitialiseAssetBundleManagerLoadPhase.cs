/*
 * Waits for the loader's OnABManagerInitialised event, or for nothing if there is no loader or it
 * is already initialised.
 */
using AssetBundles;

namespace Nerith;

/// <summary>Waits until bundles can be had.</summary>
public class InitialiseAssetBundleManagerLoadPhase : WaitingLoadPhase
{
    protected override void Begin()
    {
        if (AssetLoadingController.Instance is not { Initialised: false } loader) return;
        Await<bool>(answer =>
        {
            loader.OnABManagerInitialised += OnInitialised;

            void OnInitialised()
            {
                // Unsubscribes first, so a later initialisation cannot answer again.
                loader.OnABManagerInitialised -= OnInitialised;
                answer(true);
            }
        });
    }
}
