namespace Ardo.Engine;

/// <summary>State of a single particle.</summary>
struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Life, Angle, Spin, Scale;
}
