using Engine.Core;

namespace StorySequence;

/// <summary>Shows what kinds of fields a scene can set, and does nothing.</summary>
[Unused]
public class SampleComponent : Component
{
    public class NestedData
    {
        public string nestedString = "";
    }

    public float myFloat;
    public int myInt;
    public NestedData myNestedData = new();
}

/// <summary>Marks a scene in which scripts are worked on, and does nothing.</summary>
[Unused]
public class StorySequenceEditorBootstrapper : Component;
