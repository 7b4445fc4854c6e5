/*
 * Answers questions about the player's progress from stored values and content data, and changes
 * neither.
 */
namespace Bellhaven;

static partial class Utils
{
    public static class Stage
    {
        public const int episodeSixIndex = 5;

        /// <summary>
        /// The stored level counts from 0, hence the + 1: with ten stages, 9 means complete. Other
        /// content is ruled out before the store is read.
        /// </summary>
        public static bool HasCompletedMainGameStages(IContent content) =>
            content.contentData.id == NerithIdManager.MainGameContentId
            && QvPlayerPrefs.HasKey(Prefs.LevelCompletedKey)
            && QvPlayerPrefs.GetInt(Prefs.LevelCompletedKey) + 1 == content.contentData.stageIds.Length;

        public static bool StageIdIsXX(string? stageId) => stageId == NerithIdManager.StageXXId;

        /// <summary>
        /// A stored level of 5 or more is enough; below that the flag decides.
        /// </summary>
        public static bool HasReachedBundleDownloadStage() =>
            QvPlayerPrefs.GetInt(Prefs.LevelCompletedKey) > 4 || QvPlayerPrefs.GetBool(Prefs.HasReachedTargetStageToUnlockEvents);
    }

    public static class Event
    {
        public static bool DurationIsInMinutes => false;
    }
}
