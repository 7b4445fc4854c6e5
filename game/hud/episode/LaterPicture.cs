using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>Gives the image beside it another picture from one chapter on, as once a second ship sails with the first.</summary>
public class LaterPicture : Component, IInjectable
{
    /// <summary>Counts from 1.</summary>
    [Data] int chapter;
    [Data] Sprite sprite;

    IEntityResolver? entities;
    IUserSavedData user;
    Sprite? earlier;

    public void Inject(IResolver resolver)
    {
        entities = resolver.Resolve<IEntityResolver>();
        user = resolver.Resolve<IUserSavedData>();
    }

    protected override void HandleEnable()
    {
        if (Get<Image>() is not { } image || entities?.Resolve<IContent>(user.contentInstanceId) is not { } content) return;
        earlier ??= image.Sprite;
        image.Sprite = content.currentStageIndex + 1 >= chapter ? sprite : earlier;
    }
}
