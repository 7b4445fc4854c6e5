using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A room as it looks at one level, with one of the crew in it. A room without such pictures shows its icon.</summary>
public class RoomPicture : Component
{
    [Data] Image art;
    [Data] Image? icon, crew;
    /// <summary>An Echo, which stands only in rooms that are at work.</summary>
    [Data] SceneObject? echo;
    [Data] Colour strangerColour = Colour.Black;
    [Data] Material? strangerMaterial;

    Sprite? artWithoutRoom;

    protected override void HandleWake() => artWithoutRoom ??= art.Sprite;

    /// <param name="level">0 is the room under its dust sheet.</param>
    public void Show(GeneratorUIDataAsset? room, int level)
    {
        artWithoutRoom ??= art.Sprite;
        var picture = room?.PictureAt(level);
        art.Sprite = picture ?? artWithoutRoom;
        icon.Show(room?.LargeIcon, picture == null);
        echo?.SetActive(level > 0);
    }

    /// <summary>Shows the room at the level of its own card.</summary>
    public void Show(string roomId, ICurrencyService currencies)
    {
        var room = UIDatabaseContainer.Instance?.GetGenerator(roomId);
        Show(room, room is null ? 1 : currencies.GetCurrency<IUpgradeableCurrency>(room.UpgradeableCurrencyId)?.GetDisplayLevel() ?? 1);
    }

    /// <summary>Crew who are not aboard yet are only a shadow.</summary>
    public void ShowCrew(UpgradeableCurrencyUIData? look, bool isAboard)
    {
        crew.Show(look?.FullBodySprite);
        crew?.Colour = isAboard ? Colour.White : strangerColour;
        crew?.Material = isAboard ? null : strangerMaterial;
    }
}
