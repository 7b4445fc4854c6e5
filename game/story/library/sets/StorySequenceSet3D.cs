/*
 * Binds the shared set logic to the 3D slots and angles and adds nothing to it.
 */
namespace StorySequence;

[Unused]
public class StorySequenceSet3D : StorySequenceSetBase<ActorSlot3D, CameraAngle3D>;
