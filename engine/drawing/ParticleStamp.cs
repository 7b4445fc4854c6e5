using System.Numerics;
using Engine.Core;

namespace Engine.Drawing;

/// <summary>Place and look of a particle in one picture.</summary>
readonly record struct ParticleStamp(Vector2 Position, float Size, float Angle, Colour Colour);
