using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Bellhaven;

/// <summary>A black screen and keys across it, for those who say in each frame what they want to be seen.</summary>
public sealed class PlainOverlay : Component
{
    const string Prototype = "ads/plain-overlay";
    const float BannerShare = 0.15f;

    static PlainOverlay? drawing;

    [Data] SceneObject box;
    [Data] Button keyPrototype;

    readonly Dictionary<string, Button> keys = [];
    readonly HashSet<string> wanted = [];
    string? pressed;
    bool wantsBox;

    public static int BannerHeight => (int)(Screen.Height * BannerShare);

    internal static void Draw(Component owner, Action? calls)
    {
        if (calls is null) return;
        drawing = owner.InChildren<PlainOverlay>() is [var own, ..] ? own : Clone(Assets.Load<SceneObject>(Prototype)!, owner.Object).Get<PlainOverlay>()!;
        drawing.Pass(calls);
        drawing = null;
    }

    void Pass(Action calls)
    {
        wanted.Clear();
        wantsBox = false;
        calls.Raise();
        pressed = null;
        box.SetActive(wantsBox);
        foreach (var (label, key) in keys) key.Object.SetActive(wanted.Contains(label));
    }

    /// <summary>The keys share the whole screen, from the top. Gives the number of the one that was pressed, or -1.</summary>
    internal static int Choice(params string[] labels)
    {
        drawing!.wantsBox = true;
        for (var i = 0; i < labels.Length; i++) drawing.Key(labels[i], i / (float)labels.Length, 1f / labels.Length);
        return Array.IndexOf(labels, drawing.pressed);
    }

    /// <summary>Shows the banner, and tells whether it was pressed.</summary>
    internal static bool Banner()
    {
        const string label = "Fake Banner Ad";
        drawing!.Key(label, 1 - BannerShare, BannerShare);
        return drawing.pressed == label;
    }

    /// <summary>Shows a key. Its place is in shares of the screen's height, from the top.</summary>
    void Key(string label, float top, float height)
    {
        wanted.Add(label);
        if (!keys.TryGetValue(label, out var key))
        {
            keys[label] = key = Clone(keyPrototype, Object);
            key.InChildren<Label>(inactive: true)[0].Text = label;
            key.onClick.Add(() => pressed = label);
        }
        (key.RectTransform.AnchorMin, key.RectTransform.AnchorMax) = (new(0, 1 - top - height), new(1, 1 - top));
    }
}
