using Bellhaven.EffectControlSystem;
using Engine.Core;
using Engine.Drawing;

namespace Nerith;

/// <summary>A tapping game: who stands on its stage, and what happens there.</summary>
public class MiniGame : DataAsset
{
    [Data] SceneObjectAssetReference characterSkeletalAssetReference = new();
    /// <summary>Follows a bone of the character; effects "behind the bone" go below its first child.</summary>
    [Data] SceneObjectAssetReference boneFollowerReference = new();
    [Data] MiniGameProp[] miniGameProps = [];
    [Data] MiniGameVisualFeedback startingVisuals, endVisuals;
    [Data] MiniGameVisualFeedback[] visualFeedbackQues = [];
    [Data] Sprite? miniGameCompleteImage;
    [Data] EffectItem? miniGameAmbientAudio;
    /// <summary>The screen is tinted in the last seconds.</summary>
    [Data] bool useAlarm;

    public SceneObjectAssetReference CharacterSkeletalAssetReference => characterSkeletalAssetReference;
    public SceneObject? BoneFollowerPrefab => boneFollowerReference.AssetName.Length == 0 ? null : boneFollowerReference.LoadAsset();
    public MiniGameProp[] MiniGameProps => miniGameProps;
    public VisualFeedbackEventData StartingVisuals => startingVisuals.VisualFeedbackEvent;
    public VisualFeedbackEventData EndVisuals => endVisuals.VisualFeedbackEvent;
    public IEnumerable<VisualFeedbackEventData> VisualFeedbackQues => visualFeedbackQues.Select(cue => cue.VisualFeedbackEvent);
    public Sprite? MiniGameCompleteImage => miniGameCompleteImage;
    public EffectItem? MiniGameAmbientAudio => miniGameAmbientAudio;
    public bool UseAlarm => useAlarm;
}
