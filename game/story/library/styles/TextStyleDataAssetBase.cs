/*
 * Lets a text style be kept as an asset: the asset holds a data object, and that data clones its
 * prefab whenever a style is asked for.
 */
using Engine.Core;

namespace StorySequence;

public abstract class TextStyleDataAssetBase : DataAsset
{
    public abstract string InspectorHelpText { get; }
    public abstract ITextStyleData Data { get; }
}

/// <summary>A style that is a copy of a template.</summary>
public abstract class TemplateTextStyleData<T> : ITextStyleData where T : Component, ITextStyle
{
    [Data] T? _prefab;

    public T? Prefab => _prefab;

    /// <summary>
    /// Each call makes a new clone; without a prefab the result is null, so callers must check.
    /// </summary>
    public ITextStyle? Instantiate() => _prefab == null ? null : EngineObject.Clone(_prefab);
}

public abstract class TemplateTextStyleDataAsset<TData, T> : TextStyleDataAssetBase
    where TData : TemplateTextStyleData<T>, new() where T : Component, ITextStyle
{
    [Data] TData _data = new();

    public override ITextStyleData Data => _data;
    public T? Prefab => _data.Prefab;
}
