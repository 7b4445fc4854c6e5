/*
 * Puts one colour on a set of images and labels. The group registers with UIColourController on
 * its first frame and leaves it when destroyed. In between the controller colours it by groupId,
 * until SetColourFromUIData takes it over.
 */
using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Images and labels that take the colour of a group.</summary>
public class UIRecolourGroup : Component
{
    public string groupId = "";
    [Data] Image?[] imagesInGroup = [];
    [Data] Label?[] textInGroup = [];

    /// <summary>Code has coloured this group, which then keeps its colour.</summary>
    [Data] public bool ManuallyManaged { get; private set; }

    protected override void HandleFirstFrame() => UIColourController.Instance?.RegisterRecolourGroup(this);
    protected override void HandleDestroy() => UIColourController.Instance?.UnregisterColourGroup(this);

    public void SetColour(Colour colour)
    {
        foreach (var image in imagesInGroup) if (image != null) image.Colour = colour;
        foreach (var text in textInGroup) if (text != null) text.Colour = colour;
    }

    public void SetColourFromUIData(UIRecolourData? uiRecolourData)
    {
        // Without data or a controller the group is not marked, and so still follows the
        // controller.
        if (uiRecolourData is null || !UIColourController.Exists) return;
        ManuallyManaged = true;
        SetColour(UIColourController.Instance!.ReturnColourFromStringId(groupId, uiRecolourData));
    }
}
