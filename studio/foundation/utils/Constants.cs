/*
 * Holds fixed names, limits and rates that features share. All of them are compile-time constants,
 * so their values are copied into the code that uses them, and a change reaches another assembly
 * only when that is rebuilt.
 */
namespace Bellhaven;

static partial class Utils
{
    public static class Constants
    {
        public const string SCENE_OVERWORLD = "Overworld";
        public const string SCENE_DATA_DOWNLOADER = "DataDownloader";
        public const string SCENE_COSTUME_UNLOCK = "CostumeUnlockSequence";

        public const string SORTINGLAYER_FOREGROUND = "Foreground";
        public const string SORTINGLAYER_DEFAULT = "Default";
        /// <summary>The interface's layer, and the one that snapshots leave out.</summary>
        public const int UILayer = 5, UINoCaptureLayer = 6;

        /// <summary>Seconds.</summary>
        public const int SCREEN_SLEEP_TIMEOUT = 300;

        /// <summary>
        /// VFX declares its own MAX_ALPHA and MIN_ALPHA, so a change here does not reach those.
        /// </summary>
        public const float MAX_ALPHA = 1, HALF_ALPHA = 0.5f, MIN_ALPHA = 0;
        /// <summary>The material's value that greys pictures out.</summary>
        public const string SaturationControl = "_SaturationControl";
        public const float MaxSaturation = 1, MinSaturation = 0;

        /// <summary>Decibels.</summary>
        public const float MUTE_VOLUME = -80, ACTIVE_VOLUME = 0;
        /// <summary>Seconds.</summary>
        public const float AUDIO_FADE_TIME = 0.25f;

        public const string NEW_CHARACTER_OBTAINED = "NewCharacterOBTAINED";
        public const string NEW_GENERATOR_OBTAINED = "NewGeneratorOBTAINED";

        public const int EVENT_STAGE_ACTIVATION_INDEX = 5;
        public const float SOFT_CURRENCY_CONVERSION_RATE = 0.25f;
        public const int SOFT_CURRENCY_MAXIMUM_AWARD = 500;
        /// <summary>
        /// A tick is 100 nanoseconds, so this is 10,000,000. Whole-number division of a tick count
        /// by it drops the fraction: 25,000,000 ticks give 2.
        /// </summary>
        public const long TICKS_IN_SECOND = TimeSpan.TicksPerSecond;
        /// <summary>
        /// The space belongs to the value, so a number appended directly reads "x 5".
        /// </summary>
        public const string MULTIPLY_TRAILING_SPACE = "x ";

        public const string IRONSOURCE_AD_NETWORK = "IronSourceAdNetwork";
        public const string IRONSOURCE_COUNTRY = "IronSourceCountry";
        public const string IRONSOURCE_INSTANCE_ID = "IronSourceInstanceId";
        public const string IRONSOURCE_AUCTION_ID = "IronSourceAuctionId";
        public const string CURRENTLY_WATCHING_AD = "CurrentlyWatchingAd";

        /// <summary>Hashes of the shared rarities' ids, by which frames are chosen.</summary>
        public const int SHARED_RARITY_COMMON = 91303281;
        /// <summary>
        /// The numbers are written out, not computed from the ids, so an id that changes needs its
        /// new hash entered here by hand. The hashes are signed, so a negative one is as valid as a
        /// positive one.
        /// </summary>
        public const int SHARED_RARITY_UNCOMMON = 548848990;
        public const int SHARED_RARITY_RARE = -1718188632;
        public const int SHARED_RARITY_EPIC = -124995397;
        public const int SHARED_RARITY_LEGENDARY = -388031397;
        public const int SHARED_RARITY_COSTUME = 1054204270;
        public const int SHARED_RARITY_NULL = -1623822609;
    }
}
