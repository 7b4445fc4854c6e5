namespace Vantor.Tools;

/// <summary>The states of the editor's screen. Each piece of the screen names those in which it can be used.</summary>
[Flags]
[Unused]
public enum ContextType
{
    /// <summary>Stands for the default context.</summary>
    None = 0,
    NoSequence = 1 << 0,
    Edit = 1 << 1,
    Play = 1 << 2,
    SequenceMenu = 1 << 10,
    SceneryMenu = 1 << 11,
    ActorMenu = 1 << 12,
    ActionMenu = 1 << 13,
    SaveSequenceDialog = 1 << 21,
    LoadSequenceDialog = 1 << 22,
    SwapSceneryDialog = 1 << 23,
    EditLayerDialog = 1 << 24,
    AddActionDialog = 1 << 25,
    DeleteSequenceDialog = 1 << 26,
}
