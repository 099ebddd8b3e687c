namespace Ardo.World;

/// <summary>Turns an effect about its own axes.</summary>
public sealed class ParticleRotateScript : Component
{
    /// <summary>Degrees per second about each axis.</summary>
    public Vector3 speed;

    protected override void Update()
    {
        Vector3 turn = speed * Clock.Delta;
        Node.LocalRotation *= SpaceMath.Euler(turn.X, turn.Y, turn.Z);
    }
}
