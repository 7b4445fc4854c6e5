using Engine.Audio;
using Engine.Core;

namespace StorySequence;

/// <summary>A step of a story: all that is on the screen from one click to the next.</summary>
public interface IStorySequenceFrame
{
    /// <summary>Without a set, stage and music stay as they are.</summary>
    IStorySequenceSet? Set { get; }
    ICameraAngleData? CameraAngleData { get; }
    IStorySequenceCameraAnimationData? CameraAnimationData { get; }
    /// <summary>As authored. What players see comes from the terms.</summary>
    string Speaker { get; }
    string Text { get; }
    /// <summary>Without a style, no line is shown.</summary>
    ITextStyleData? TextStyle { get; }
    ITextStyleArgsData TextStyleArgsData { get; set; }
    IStorySequenceBlockingData[] Blocking { get; }
    /// <summary>The frame waits for a click even without a line.</summary>
    bool IsPauseEnsured { get; }
    float BlurAmount { get; }
    bool FTUHand { get; }
    FTUHand.HandTarget FTUHandTarget { get; }
    FTUHand.HandOrientation FTUHandOrientation { get; }
    /// <summary>Only the control under the hand leads on.</summary>
    bool FTUHandForceInteraction { get; }
    Colour SpeechBubbleColour { get; set; }
    Colour NamePlateBubbleColour { get; set; }
    /// <summary>The music starts from its beginning, also when it plays already.</summary>
    AudioClip? SequenceMusic { get; set; }
    float SequenceMusicCrossFadeTime { get; set; }
}
