/*
 * Turns the living particles of the node's ParticleSystem into quads of four vertices each.
 * Collect rebuilds the batch through Fill, where At gives size and colour for a particle's age and
 * Sides gives the two half axes, and then adds a single draw item. The batch is overwritten by
 * each Collect that finds particles, so its content is valid only until then.
 */
namespace Ardo.Engine;

/// <summary>Draws the particles of its node as textured quads that face the camera.</summary>
public sealed class ParticleRenderer : Renderer
{
    static readonly Material s_shining = new("particle/add");
    static readonly Material s_covering = new("particle");

    /// <summary>Corners of a quad, as factors for half its width and height.</summary>
    static readonly Vector2[] s_corners = [new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)];

    ParticleSystem? m_system;

    /// <summary>Quads for the camera that is drawing now. The integer part of the texture coordinate u selects the particles' shape in the shader.</summary>
    internal UiBatch Quads { get; } = new();

    public override Bounds Bounds
    {
        get
        {
            // Starts as a point at the node, which is also the result without an effect.
            var box = new Bounds(Node.Position, Node.Position);
            if (System is not { Effect: { } effect } system)
                return box;
            float largest = effect.Sizes.Max() * (effect.Follow ? 1 : system.Scale);
            foreach (var particle in system.Particles)
                box.Include(effect.Follow ? system.ToWorld(particle.Position) : particle.Position);
            return new Bounds(box.Min - new Vector3(largest), box.Max + new Vector3(largest));
        }
    }

    /// <summary>
    /// Without a system or an effect the comparison is false, which selects the additive material.
    /// </summary>
    private protected override Material Usual => System?.Effect?.Dim == true ? s_covering : s_shining;

    ParticleSystem? System => m_system.Live() ?? (m_system = Node.Get<ParticleSystem>());

    internal override void Collect(CameraView view, DrawList list, float distance)
    {
        if (System is not { Effect: { } effect } system || system.Particles.Length == 0)
            return;
        Fill(system, effect, view.Camera.Node);
        list.Add(new DrawItem(this, null, SharedMaterial, distance));
    }

    /// <summary>
    /// Spreads the values evenly over the life: with three values, a share of .75 gives place 1.5,
    /// halfway between the second and the third. A single value gives place 0 and is its own
    /// neighbour.
    /// </summary>
    static float At(float[] values, float share)
    {
        float place = share * (values.Length - 1);
        int i = Math.Min((int)place, values.Length - 1);
        return float.Lerp(values[i], values[Math.Min(i + 1, values.Length - 1)], place - i);
    }

    static Color At(Color[] values, float share)
    {
        float place = share * (values.Length - 1);
        int i = Math.Min((int)place, values.Length - 1);
        return Color.Lerp(values[i], values[Math.Min(i + 1, values.Length - 1)], place - i);
    }

    void Fill(ParticleSystem system, ParticleEffect effect, Node camera)
    {
        var particles = system.Particles;
        // The old vertices needn't be copied, since those in use are all rewritten below. At least
        // doubling the array keeps growth rare.
        if (Quads.Vertices.Length < particles.Length * 4)
            Quads.Vertices = new UiVertex[Math.Max(particles.Length * 4, Quads.Vertices.Length * 2)];
        Quads.Count = particles.Length * 4;
        Quads.Version++;
        var (right, up) = effect.Flat ? (Vector3.UnitX, Vector3.UnitZ) : (camera.Right, camera.Up);
        for (int i = 0; i < particles.Length; i++)
        {
            ref readonly var particle = ref particles[i];
            float share = particle.Age / particle.Life;
            var center = effect.Follow ? system.ToWorld(particle.Position) : particle.Position;
            // Halved because the corners are factors from the centre. Following particles are born
            // with scale 1 and take the system's present scale here, while the others keep the
            // scale of their birth.
            float size = At(effect.Sizes, share) * .5f * (effect.Follow ? system.Scale : particle.Scale);
            var color = At(effect.Colors, share) * system.StartColor;
            // Fades with the square of the distance: with near 4, a particle 2 metres away keeps 4
            // / 16, a quarter of its alpha.
            if (effect.Near > 0)
                color.A *= MathF.Min(1, Vector3.DistanceSquared(center, camera.Position) / (effect.Near * effect.Near));
            uint rgba = color.ToRgba();
            var (x, y) = Sides(effect, particle, right, up, size);
            for (int corner = 0; corner < 4; corner++)
            {
                var at = s_corners[corner];
                // The factor .49 keeps u away from whole numbers: shape 2 spans 2.01 to 2.99, so
                // that its integer part stays 2 at both edges.
                Quads.Vertices[i * 4 + corner] = new UiVertex
                {
                    Position = center + x * at.X + y * at.Y,
                    Uv = new Vector2(at.X * .49f + .5f + effect.Shape, at.Y * .49f + .5f),
                    Rgba = rgba,
                };
            }
        }
    }

    /// <summary>Returns half the width and half the height of a particle's quad as vectors: rotated by its angle, or stretched along its path.</summary>
    static (Vector3 X, Vector3 Y) Sides(ParticleEffect effect, in Particle particle, Vector3 right, Vector3 up, float size)
    {
        var (sin, cos) = MathF.SinCos(particle.Angle);
        if (effect.Stretch <= 0)
            return ((right * cos + up * sin) * size, (up * cos - right * sin) * size);
        // Only the part of the velocity within the quad's plane counts. If nothing is left of it,
        // as for a particle flying straight at the camera, up serves as the direction.
        var way = right * Vector3.Dot(particle.Velocity, right) + up * Vector3.Dot(particle.Velocity, up);
        var along = SpaceMath.Normalize(way) is var unit && unit == Vector3.Zero ? up : unit;
        // The cross products give the direction in the plane at right angles to the path. At 4
        // metres per second, a stretch of .05 adds .1 to each half of the length, .2 in all.
        return (Vector3.Cross(along, Vector3.Cross(right, up)) * size, along * (size + way.Length() * effect.Stretch * .5f));
    }
}
