// Early form.
using Engine.Core;

namespace Nerith;

public class CharacterObtainedAnimation : Component
{
    public void NewCharacterEffect() { }
}
