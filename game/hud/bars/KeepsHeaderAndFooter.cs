using Engine.Core;

namespace Nerith;

/// <summary>Marks a panel over which header and footer stay in sight, and can be used.</summary>
public class KeepsHeaderAndFooter : Component;
