// Early form.
using Engine.Core;

namespace Nerith;

public class Simulation : Component;
