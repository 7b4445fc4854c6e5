namespace StorySequence;

/// <summary>The arguments that a frame gives its text style. Each style has its own meaning for each place.</summary>
public interface ITextStyleArgsData
{
    float[] TextFloatArgs { get; set; }
    string[] TextStringArgs { get; set; }
}

public class TextStyleArgsData(string[] strings, float[] floats) : ITextStyleArgsData
{
    string[] _textStringArgs = strings;
    float[] _textFloatArgs = floats;

    public float[] TextFloatArgs { get => _textFloatArgs; set => _textFloatArgs = value; }
    public string[] TextStringArgs { get => _textStringArgs; set => _textStringArgs = value; }
}
