/*
 * Stores one authored step of a story and gives it out through IStorySequenceFrame. The set,
 * camera angle and camera move are kept as concrete types, so their setters cast what they get.
 * The text style is reached through its asset, and its arguments lie in two arrays that are
 * wrapped when read.
 */
using Engine.Audio;
using Engine.Core;

namespace StorySequence;

public class StorySequenceFrame : IStorySequenceFrame
{
    [Data] StorySequenceSetBase? _set;
    /// <summary>
    /// The angle and the move start as objects, not null. The stage therefore sets the angle of a
    /// new frame too, but animates the camera only when the move has a target.
    /// </summary>
    [Data] CameraAngleData? _cameraAngleData = new();
    [Data] StorySequenceCameraAnimation? _cameraAnimationData = new();
    [Data] string _speaker = "", _text = "";
    [Data] TextStyleDataAssetBase? _textStyle;
    [Data] float[] _textStyleFloatArguments = [];
    [Data] string[] _textStyleStringArguments = [];
    [Data] StorySequenceBlocking[] _blocking = [];
    [Data] bool _ensurePause;
    [Data] float _blurAmount;
    [Data] bool _useCameraZoom;
    [Data] float _blurTarget = 7;
    [Data] bool _ftuHand;
    [Data] FTUHand.HandTarget _ftuHandTarget;
    [Data] FTUHand.HandOrientation _ftuHandOrientation;
    [Data] bool _ftuHandForceInteraction;
    [Data] Colour _speechBubbleColour = Colour.White, _nameplateBubbleColour = Colour.White;
    [Data] AudioClip? _sequenceMusic;
    [Data] float _sequenceMusicCrossFadeTime = 1.2f;

    /// <summary>
    /// The cast gives null for a set of another class, and the frame then counts as one without a
    /// set.
    /// </summary>
    public IStorySequenceSet? Set { get => _set; set => _set = value as StorySequenceSetBase; }
    public ICameraAngleData? CameraAngleData { get => _cameraAngleData; set => _cameraAngleData = value as CameraAngleData; }

    public IStorySequenceCameraAnimationData? CameraAnimationData
    {
        get => _cameraAnimationData;
        set => _cameraAnimationData = value as StorySequenceCameraAnimation;
    }

    public string Speaker { get => _speaker; set => _speaker = value; }
    public string Text { get => _text; set => _text = value; }
    public ITextStyleData? TextStyle => _textStyle?.Data;
    public TextStyleDataAssetBase? TextStyleDataAssetReference { get => _textStyle; set => _textStyle = value; }
    public float[] TextFloatArgs { get => _textStyleFloatArguments; set => _textStyleFloatArguments = value; }
    public string[] TextStringArgs { get => _textStyleStringArguments; set => _textStyleStringArguments = value; }

    public ITextStyleArgsData TextStyleArgsData
    {
        // Wrapped anew for each read, so new arguments must be assigned as a whole.
        get => new TextStyleArgsData(_textStyleStringArguments, _textStyleFloatArguments);
        set
        {
            _textStyleStringArguments = value.TextStringArgs;
            _textStyleFloatArguments = value.TextFloatArgs;
        }
    }

    /// <summary>
    /// The order matters, as the stage places actors from first to last. The array is really a
    /// StorySequenceBlocking[], so storing another kind of blocking in it throws.
    /// </summary>
    public IStorySequenceBlockingData[] Blocking => _blocking;
    public bool IsPauseEnsured { get => _ensurePause; set => _ensurePause = value; }
    public float BlurAmount { get => _blurAmount; set => _blurAmount = value; }
    /// <summary>These two have no effect.</summary>
    public bool UseCameraZoom => _useCameraZoom;
    public float BlurTarget => _blurTarget;
    public bool FTUHand { get => _ftuHand; set => _ftuHand = value; }
    /// <summary>
    /// Where a type is expected, FTUHand means the class and not the property of the same name.
    /// </summary>
    public FTUHand.HandTarget FTUHandTarget { get => _ftuHandTarget; set => _ftuHandTarget = value; }
    public FTUHand.HandOrientation FTUHandOrientation { get => _ftuHandOrientation; set => _ftuHandOrientation = value; }
    public bool FTUHandForceInteraction { get => _ftuHandForceInteraction; set => _ftuHandForceInteraction = value; }
    public Colour SpeechBubbleColour { get => _speechBubbleColour; set => _speechBubbleColour = value; }
    public Colour NamePlateBubbleColour { get => _nameplateBubbleColour; set => _nameplateBubbleColour = value; }
    public AudioClip? SequenceMusic { get => _sequenceMusic; set => _sequenceMusic = value; }
    public float SequenceMusicCrossFadeTime { get => _sequenceMusicCrossFadeTime; set => _sequenceMusicCrossFadeTime = value; }

    public void SetLocKeys(string speakerKey, string textKey)
    {
        // The keys take the place of the authored speaker and text, which share these fields.
        _speaker = speakerKey;
        _text = textKey;
    }

    public void SetBlocking(StorySequenceBlocking[] blocking) => _blocking = blocking;
    /// <summary>
    /// Makes an angle with default values if there is none; otherwise the other values stay.
    /// </summary>
    public void SetCameraAngleZoom(float zoom) => (_cameraAngleData ??= new()).Zoom = zoom;
}
