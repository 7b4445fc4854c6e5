using Engine.Controls;
using Engine.Core;

namespace Nerith;

/// <summary>Lets the story's camera show the labels of a set. That camera is made for each story, so no template can name it.</summary>
public class StoryLettering : Component
{
    protected override void HandleEnable() => Get<Canvas>()?.Camera = Scenes.Find<StorySequencePlayer>()?.Camera;
}
