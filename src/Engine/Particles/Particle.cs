namespace Ardo.Engine;

/// <summary>One of many: where it is, how it moves, and how old it is.</summary>
struct Particle
{
    public Vector3 Position, Velocity;
    public float Age, Life, Angle, Spin, Scale;
}
