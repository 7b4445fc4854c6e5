using Engine.Controls;
using Engine.Core;

namespace Bellhaven;

/// <summary>Lays the picture of a design over the screen that is built after it.</summary>
[Unused]
public class MockUpController : NerithBehaviour
{
    [Data] Image?[] images = [];

    public static MockUpController? instance { get; private set; }

    protected override void Initialise()
    {
        instance = this;
        DisplayImageIndex(-1);
    }

    protected override void Deinitialise() => instance = null;

    /// <param name="index">-1 hides them all.</param>
    public void DisplayImageIndex(int index)
    {
        for (var i = 0; i < images.Length; i++) images[i]?.Object.SetActive(i == index);
    }
}
