using Vantor.Tools;

namespace Nerith.Vantor;

/// <summary>The framework's tool, by the names that the game's debug canvas knows.</summary>
public class NerithCompleteGoalsTool : CanvasDebugAscendStageTool;

public class NerithAscendStageTool : NerithCompleteGoalsTool;
