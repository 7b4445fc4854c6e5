/*
 * Describes what a story frame shows: images, texts and speech bubbles, each with place, size and
 * layer. CreateActor copies the prototype of the class under a parent and lets the new actor show
 * the datum. The editing methods change only the data, so an actor must be set again to show the
 * change. Each concrete class has its own static prototype, which must be assigned before its
 * first actor is created.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Vantor.Implementation;

/// <summary>The place of an actor, and its layer.</summary>
[Unused]
public abstract class PlotPointBaseActorData : IPlotPointActorData
{
    [Data] Vector2 _position;
    [Data] Vector2 _scale = Vector2.One;
    /// <summary>Degrees.</summary>
    [Data] Vector3 _rotation;
    [Data] PlotPointLayer _layer;
    [Data] int _layerOffset;

    public virtual Vector3 position => new(_position, 0);
    /// <summary>
    /// Depth is 0 here; the actor puts 1 in its place when it applies the scale.
    /// </summary>
    public virtual Vector3 scale => new(_scale, 0);
    public virtual Vector3 rotation => _rotation;
    public virtual PlotPointLayer layer => _layer;
    public int layerOffset => _layerOffset;

    public abstract IPlotPointActor CreateActor(Transform parent);
    /// <summary>
    /// A shallow copy: numbers and colours become independent, while a sprite or font is shared
    /// with the source.
    /// </summary>
    public virtual IPlotPointActorData Clone() => (IPlotPointActorData)MemberwiseClone();

    public virtual void SetLayerValues(PlotPointLayer layer, int layerOffset)
    {
        _layer = layer;
        _layerOffset = layerOffset;
    }

    /// <summary>
    /// Copies place and layer only, so it also works between different kinds of actor data; sprite,
    /// text and the like stay as the target has them.
    /// </summary>
    public virtual void CloneBaseValues(PlotPointBaseActorData target)
    {
        target._position = _position;
        target._scale = _scale;
        target._rotation = _rotation;
        target.SetLayerValues(_layer, _layerOffset);
    }

    public virtual void SetPosition(Vector2 position) => _position = position;
    /// <summary>
    /// Multiplies both axes, so with a positive factor a flipped actor, whose X is negative, stays
    /// flipped.
    /// </summary>
    public virtual void Resize(float factor) => _scale *= factor;
    /// <summary>Turns the actor to the other side.</summary>
    public virtual void Flip() => _scale.X = -_scale.X;

    protected IPlotPointActor CreateActor(SceneObject prototype, Transform parent)
    {
        var actor = EngineObject.Clone(prototype, parent.Object).Get<IPlotPointActor>()!;
        // Called at once, because an actor has no datum of its own until Set has run.
        actor.Set(this);
        return actor;
    }
}

[Unused]
public class PlotPointImageActorData : PlotPointBaseActorData
{
    /// <summary>New actors are copies of it; the player of the scene sets it.</summary>
    public static SceneObject prototype { get; set; }

    [Data] Sprite? _sprite;

    public virtual Sprite? sprite => _sprite;
    public virtual void SetSprite(Sprite? sprite) => _sprite = sprite;
    public override IPlotPointActor CreateActor(Transform parent) => CreateActor(prototype, parent);
}

/// <summary>Base of texts and speech bubbles.</summary>
[Unused]
public abstract class PlotPointWordsActorData(Vector2 defaultDimensions, Colour defaultColour) : PlotPointBaseActorData
{
    [Data] Vector2 _dimensions = defaultDimensions;
    [Data] string _text = "Text";
    [Data] FontSet? _font;
    [Data] PlotPointFontStyle _fontStyle;
    [Data] Colour _fontColor = defaultColour;
    [Data] TextAlign _alignment = TextAlign.Centre;

    public virtual Vector2 dimensions => _dimensions;
    public virtual string text => _text;
    public virtual FontSet? font => _font;
    public virtual PlotPointFontStyle fontStyle => _fontStyle;
    public virtual Colour fontColor => _fontColor;
    public virtual TextAlign alignment => _alignment;

    public virtual void SetText(string text) => _text = text;
    /// <summary>
    /// Changes the box instead of the scale, so the letters aren't stretched; a box of 200 by 150
    /// becomes 100 by 75 at factor 0.5.
    /// </summary>
    public override void Resize(float factor) => _dimensions *= factor;

    /// <summary>
    /// Overwrites what a reused label showed before. Without a font the label keeps its own, which
    /// fits because actors are reused only for data with the same font.
    /// </summary>
    internal void WriteOn(Label label)
    {
        label.Text = text;
        label.Colour = fontColor;
        label.Align = alignment;
        label.Bold = fontStyle.HasFlag(PlotPointFontStyle.Bold);
        label.Italic = fontStyle.HasFlag(PlotPointFontStyle.Italic);
        if (font != null) label.Font = font;
    }
}

[Unused]
public class PlotPointTextActorData() : PlotPointWordsActorData(new(100), Colour.White)
{
    public static SceneObject prototype { get; set; }

    [Data] int _fontSize = 14;

    public virtual int fontSize => _fontSize;
    public override IPlotPointActor CreateActor(Transform parent) => CreateActor(prototype, parent);

    public override void Resize(float factor)
    {
        base.Resize(factor);
        // Letters grow with the box, in whole sizes and never below 1: 14 becomes 15 at 1.1, as
        // 15.4 is rounded, and 1 stays 1 at 0.4. Small steps can be lost in rounding, as 14 at
        // 1.02 stays 14.
        _fontSize = Math.Max(1, (int)MathF.Round(_fontSize * factor));
    }
}

[Unused]
public class PlotPointSpeechBubbleActorData() : PlotPointWordsActorData(new(200, 150), Colour.Black)
{
    public static SceneObject prototype { get; set; }

    /// <summary>The speaker stands on the other side.</summary>
    [Data] bool _flip;

    public virtual bool flip => _flip;
    public override IPlotPointActor CreateActor(Transform parent) => CreateActor(prototype, parent);
    /// <summary>
    /// Only notes the side. The inherited way, a negative scale, would mirror the words too.
    /// </summary>
    public override void Flip() => _flip = !_flip;
}

/// <summary>
/// Bold and italic are separate bits, so BoldAndItalic, being 1 + 2, answers to both flag checks in
/// WriteOn.
/// </summary>
[Flags]
[Unused]
public enum PlotPointFontStyle
{
    Normal = 0,
    Bold = 1,
    Italic = 2,
    BoldAndItalic = 3,
}
