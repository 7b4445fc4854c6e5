using System.Collections;
using AssetBundles;
using Engine.Core;
using Nerith.ConfigurationFeatureFlags;

namespace Nerith;

/// <summary>The scene before the world: it ends when all bundles are on this computer and the backend has said which features are on.</summary>
public class DataDownloaderController : Component
{
    const string DataDownloaderLoadKey = "DataDownloaderLoadInProgress";

    [Data] AssetDownloader assetDownloader;

    static bool KnowsFeatures => ConfigurationFeatureFlagManager.Instance!.Initialised;

    protected override void HandleFirstFrame() => StartRoutine(RetrieveQvNetData());

    IEnumerator RetrieveQvNetData()
    {
        var screen = LoadingScreenManager.Instance!;
        screen.AddLoadInProgress(DataDownloaderLoadKey);
        screen.Show();
        assetDownloader.BeginDownload();
        while (AssetLoadingController.Instance!.Cancelling || assetDownloader.DownloaderInProgress || !KnowsFeatures)
        {
            // Nobody asks a backend that has failed for its features. The prompt ends in this scene, loaded anew.
            if (NerithQvNetManager.LastAnswer == NerithQvNetManager.Answer.Failed && !KnowsFeatures)
            {
                screen.ShowSeverUnavailablePrompt();
                yield break;
            }
            yield return null;
        }
        AssetLoadingController.NoteShippedBundles();
        // The screen stays: the world's load takes it over, unless a prompt has to come first.
        screen.LoadScene(Utils.Constants.SCENE_OVERWORLD);
        screen.RemoveLoadInProgress(DataDownloaderLoadKey);
    }
}
