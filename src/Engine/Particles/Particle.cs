/*
 * Carries one particle's state between frames; Position is relative to the node if the effect
 * follows it, otherwise in world space.
 */
namespace Ardo.Engine;

struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Life, Angle, Spin, Scale;
}
