using System.Numerics;
using Engine.Core;

namespace Engine.Drawing;

/// <summary>Where and how one particle is drawn now.</summary>
readonly record struct ParticleStamp(Vector2 Position, float Size, float Angle, Colour Colour);
