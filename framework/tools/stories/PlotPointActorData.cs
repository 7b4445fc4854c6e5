/*
 * Describes the actors of a story frame as plain data, and makes the scene objects that show them.
 * The base class keeps position, scale, rotation and layer; the image, text and speech bubble
 * classes add their content and name the prototype to copy. CreateActor(parent) in each of them
 * passes its own static prototype to the shared overload, which clones it and hands the data to
 * the new actor. The prototypes have to be set before the first actor is made.
 */
using System.Numerics;
using Engine.Controls;
using Engine.Core;
using Engine.Drawing;

namespace Vantor.Implementation;

/// <summary>Where an actor stands, and on which layer.</summary>
public abstract class PlotPointBaseActorData : IPlotPointActorData
{
    [Data] Vector2 _position;
    [Data] Vector2 _scale = Vector2.One;
    /// <summary>Degrees.</summary>
    [Data] Vector3 _rotation;
    [Data] PlotPointLayer _layer;
    [Data] int _layerOffset;

    /// <summary>
    /// Actors are placed in two dimensions, so the depth is 0 and stacking is told by layer and
    /// layerOffset.
    /// </summary>
    public virtual Vector3 position => new(_position, 0);
    public virtual Vector3 scale => new(_scale, 0);
    public virtual Vector3 rotation => _rotation;
    public virtual PlotPointLayer layer => _layer;
    public int layerOffset => _layerOffset;

    public abstract IPlotPointActor CreateActor(Transform parent);
    /// <summary>
    /// A shallow copy of the whole object, fields of derived classes included. Numbers and text
    /// become independent, while a sprite or font stays shared with the source.
    /// </summary>
    public virtual IPlotPointActorData Clone() => (IPlotPointActorData)MemberwiseClone();

    public virtual void SetLayerValues(PlotPointLayer layer, int layerOffset)
    {
        _layer = layer;
        _layerOffset = layerOffset;
    }

    /// <summary>
    /// Copies only the values of this base class, so source and target may be of different kinds,
    /// such as an image and a text. The target keeps its own content.
    /// </summary>
    public virtual void CloneBaseValues(PlotPointBaseActorData target)
    {
        target._position = _position;
        target._scale = _scale;
        target._rotation = _rotation;
        target.SetLayerValues(_layer, _layerOffset);
    }

    public virtual void SetPosition(Vector2 position) => _position = position;

    protected IPlotPointActor CreateActor(SceneObject prototype, Transform parent)
    {
        // The copy is made under the parent's object. The prototype must carry an IPlotPointActor,
        // or the call to Set fails on null.
        var actor = EngineObject.Clone(prototype, parent.Object).Get<IPlotPointActor>()!;
        actor.Set(this);
        return actor;
    }
}

/// <summary>
/// An actor that shows one sprite.
/// </summary>
public class PlotPointImageActorData : PlotPointBaseActorData
{
    /// <summary>New actors are copies of it; the player of the scene sets it.</summary>
    public static SceneObject prototype { get; set; }

    [Data] Sprite? _sprite;

    public virtual Sprite? sprite => _sprite;
    public override IPlotPointActor CreateActor(Transform parent) => CreateActor(prototype, parent);
}

public class PlotPointTextActorData : PlotPointBaseActorData
{
    /// <summary>
    /// Static, so one prototype serves all text actors; the image and speech bubble classes each
    /// have their own.
    /// </summary>
    public static SceneObject prototype { get; set; }

    /// <summary>
    /// One number fills both parts: 100 wide and 100 high.
    /// </summary>
    [Data] Vector2 _dimensions = new(100);
    [Data] string _text = "Text";
    [Data] FontSet? _font;
    [Data] PlotPointFontStyle _fontStyle;
    [Data] int _fontSize = 14;
    [Data] Colour _fontColor = Colour.White;
    [Data] TextAlign _alignment = TextAlign.Centre;

    public virtual Vector2 dimensions => _dimensions;
    public virtual string text => _text;
    public virtual FontSet? font => _font;
    public virtual PlotPointFontStyle fontStyle => _fontStyle;
    public virtual int fontSize => _fontSize;
    public virtual Colour fontColor => _fontColor;
    public virtual TextAlign alignment => _alignment;
    public override IPlotPointActor CreateActor(Transform parent) => CreateActor(prototype, parent);
}

/// <summary>
/// Has much the same text settings as the text actor, but no font size, and can be flipped.
/// </summary>
public class PlotPointSpeechBubbleActorData : PlotPointBaseActorData
{
    public static SceneObject prototype { get; set; }

    [Data] Vector2 _dimensions = new(200, 150);
    [Data] string _text = "Text";
    [Data] FontSet? _font;
    [Data] PlotPointFontStyle _fontStyle;
    [Data] Colour _fontColor = Colour.Black;
    [Data] TextAlign _alignment = TextAlign.Centre;
    /// <summary>The speaker stands on the other side.</summary>
    [Data] bool _flip;

    public virtual Vector2 dimensions => _dimensions;
    public virtual string text => _text;
    public virtual FontSet? font => _font;
    public virtual PlotPointFontStyle fontStyle => _fontStyle;
    public virtual Colour fontColor => _fontColor;
    public virtual TextAlign alignment => _alignment;
    public virtual bool flip => _flip;
    public override IPlotPointActor CreateActor(Transform parent) => CreateActor(prototype, parent);
}

/// <summary>
/// The values are bits: Bold 1 and Italic 2 together make 3, which is BoldAndItalic, so a test for
/// Bold also holds for that.
/// </summary>
[Flags]
public enum PlotPointFontStyle
{
    Normal = 0,
    Bold = 1,
    Italic = 2,
    BoldAndItalic = 3,
}
