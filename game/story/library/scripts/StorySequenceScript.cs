// Early form.
using Engine.Core;

namespace StorySequence;

public class StorySequenceScript : DataAsset;
