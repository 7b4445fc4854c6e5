using Engine.Core;

namespace Nerith;

/// <summary>A room in which characters stand about, with a place for each of them.</summary>
public class GenericArea : NerithBehaviour
{
    public class GenericAreaCharacter
    {
        [Data] string upgradeableCurrencyId = "";
        [Data] Transform? anchor;
        [Data] int spriteSortingOrder;

        public string UpgradeableCurrencyId { get => upgradeableCurrencyId; set => upgradeableCurrencyId = value; }
        public Transform? Anchor { get => anchor; set => anchor = value; }
        public int SpriteSortingOrder => spriteSortingOrder;
    }

    [Data] List<GenericAreaCharacter> characterAnchors = [];
    [Data] GenericAreaCharacter traderAnchor = new();
    /// <summary>Whether the area is for the crew and the trader; the other kind is for prize characters and collectors.</summary>
    [Data] bool isBridge;

    public List<GenericAreaCharacter> CharacterAnchors => characterAnchors;
    public GenericAreaCharacter TraderAnchor => traderAnchor;
    public bool IsBridge => isBridge;
}
