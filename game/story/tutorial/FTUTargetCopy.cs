/*
 * Clones a control under a holder, strips the clone down to its visual parts and passes pointer
 * events on to the control's real button. Make builds it and pairs each object with its twin;
 * Follow then copies look and place across those pairs. Follow has to be called again for each
 * frame, as FTUHand does late in the frame, or the copy falls behind a control that moves or
 * changes.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>The picture of a control in front of the darkened game. It has no life of its own: it looks as the control does, and presses it.</summary>
public class FTUTargetCopy : Component, IPointerDown, IPointerUp, IPointerExit, IPointerClick, IStandIn
{
    /// <summary>
    /// The control itself comes first, which Follow relies on. Filled once in Make, so children
    /// added to the control later have no twin.
    /// </summary>
    readonly List<(SceneObject Source, SceneObject Copy)> pairs = [];
    RectTransform source;
    float tweenScale;

    public PushButton? Button { get; private set; }

    SceneObject? IStandIn.Original => Button?.Object;

    /// <summary>Whether a click on the copy would do something.</summary>
    public bool IsUsable => Button is { IsActive: true, IsInteractable: true } && !PushButton.IsButtonLocked(Button)
        && new Rect(0, 0, Screen.Width, Screen.Height).Contains(Transform.Position.AsVector2());

    public static FTUTargetCopy Make(RectTransform control, RectTransform parent, float tweenScale)
    {
        // The copy sleeps until only its pictures are left: other components would wake without their services.
        var holder = new SceneObject(control.Name, parent.Object) { Active = false };
        // Pair stops the copied graphics from taking input, so this clear image catches the
        // pointer for the holder.
        holder.Add<Image>().Colour = Colour.Clear;
        var made = holder.Add<FTUTargetCopy>();
        made.source = control;
        made.tweenScale = tweenScale;
        made.Button = ButtonOf(control);
        made.Pair(control.Object, Clone(control.Object, holder));
        made.Follow();
        holder.SetActive(true);
        return made;
    }

    /// <summary>
    /// Looks on the control, then below it, then above, so a label inside a button still finds that
    /// button.
    /// </summary>
    public static PushButton? ButtonOf(Transform control) =>
        control.Get<PushButton>() ?? control.InChildren<PushButton>().FirstOrDefault() ?? control.InParents<PushButton>();

    void Pair(SceneObject original, SceneObject copy)
    {
        // Loops over a copy of the list, since DestroyNow removes components from it.
        foreach (var part in copy.Components.ToArray())
            if (part is not (Engine.Core.Transform or Image or Label or RawImage or FigureGraphic or Mask or CanvasGroup)) DestroyNow(part);
        copy.Get<Graphic>()?.TakesInput = false;
        pairs.Add((original, copy));
        // Matches children by order, which holds because the copy is a fresh clone.
        foreach (var (child, twin) in original.Children.Zip(copy.Children)) Pair(child, twin);
    }

    /// <summary>Takes on the control's place on the screen and its present look.</summary>
    public void Follow()
    {
        if (source == null) return;
        foreach (var (original, copy) in pairs) Mirror(original, copy);

        var camera = source.InParents<Canvas>()?.Camera ?? Camera.Main ?? Camera.Interface;
        // Turns world units into pixels for a world camera: with a screen height of 1920 and a
        // Size of 10, one unit is 96 pixels.
        var scale = source.WorldScale * tweenScale * (camera.ScreenSpace ? 1 : Screen.Height / (2 * camera.Size));
        Transform.Position = camera.WorldToScreen(source.ToWorld(new(source.Rect.Centre, 0))) with { Z = 0 };
        (Transform.LocalScale, RectTransform.SizeDelta) = (scale with { Z = 1 }, source.Size);
        // The holder now carries place, scale and size, so the root's values from Mirror are
        // reset; otherwise its scale would count twice.
        var root = pairs[0].Copy.RectTransform;
        root.AnchorMin = root.AnchorMax = root.Pivot = new(0.5f);
        (root.LocalPosition, root.LocalScale, root.SizeDelta) = (Vector3.Zero, Vector3.One, source.Size);
    }

    static void Mirror(SceneObject original, SceneObject copy)
    {
        // A destroyed original hides its twin, and the return below keeps it from being read.
        copy.SetActive(original != null && original.Active);
        if (!copy.Active) return;
        var (from, to) = (original!.RectTransform, copy.RectTransform);
        (to.AnchorMin, to.AnchorMax, to.Pivot) = (from.AnchorMin, from.AnchorMax, from.Pivot);
        to.AnchoredPosition = from.AnchoredPosition;
        to.SizeDelta = from.SizeDelta;
        to.LocalScale = from.LocalScale;
        to.LocalRotation = from.LocalRotation;
        if (original.Get<CanvasGroup>() is { } group && copy.Get<CanvasGroup>() is { } twinGroup)
        {
            twinGroup.Alpha = group.Alpha;
            twinGroup.Saturation = group.Saturation;
        }
        if (original.Get<Graphic>() is not { } graphic || copy.Get<Graphic>() is not { } twin) return;
        twin.On = graphic.On;
        twin.Colour = graphic.Colour;
        twin.Fill = graphic.Fill;
        twin.Material = graphic.Material;
        if (twin.Picture != graphic.Picture) twin.Picture = graphic.Picture;
        // The cast holds because the twin was cloned from this label.
        if (graphic is Label label) ((Label)twin).Text = label.Text;
    }

    public void OnPointerDown(PointerEvent e) => Button?.OnPointerDown(e);
    public void OnPointerUp(PointerEvent e) => Button?.OnPointerUp(e);
    public void OnPointerExit(PointerEvent e) => Button?.OnPointerExit(e);
    public void OnPointerClick(PointerEvent e) => Button?.OnPointerClick(e);
}
