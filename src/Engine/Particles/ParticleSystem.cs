using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Emits particles at its node. Play, Stop, Pause and Restart also apply to the particle systems on the nodes below.</summary>
public sealed class ParticleSystem : Component
{
    readonly List<Particle> m_particles = [];
    float m_time;
    float m_owed; // Fraction of a particle left over from Rate × time.
    bool m_emitting;

    public ParticleEffect? Effect { get; set; }

    /// <summary>Multiplied with the colours of the effect.</summary>
    public Color StartColor { get; set; } = Color.White;

    /// <summary>Whether only the scale of the node itself applies, without the scales of the nodes above.</summary>
    public bool ScalesLocally { get; set; }

    /// <summary>Factor for all lengths of the effect: sizes, speeds, gravity and the radius in which particles appear.</summary>
    public float Multiplier { get; set; } = 1;

    /// <summary>Seconds during which particles are emitted.</summary>
    public float Duration => Effect?.Duration ?? 0;

    /// <summary>Whether there are particles, or more will be emitted.</summary>
    public bool Alive => m_emitting || m_particles.Count > 0;
    public bool Paused { get; private set; }

    internal ReadOnlySpan<Particle> Particles => CollectionsMarshal.AsSpan(m_particles);

    internal float Scale => (ScalesLocally ? Node.LocalScale.X : Node.Scale.X) * Multiplier;

    internal Vector3 ToWorld(Vector3 place) =>
        ScalesLocally ? Node.Position + Vector3.Transform(place * Scale, Node.Rotation) : Node.ToWorld(place * Multiplier);

    /// <summary>Starts emitting, or continues after a pause.</summary>
    public void Play()
    {
        foreach (var system in All)
        {
            if (!system.Paused && !system.m_emitting)
                system.Begin();
            system.Paused = false;
        }
    }

    /// <summary>Stops emitting. Existing particles live on until their time is over.</summary>
    public void Stop()
    {
        foreach (var system in All)
            system.m_emitting = false;
    }

    public void Pause()
    {
        foreach (var system in All)
            system.Paused = true;
    }

    /// <summary>Removes all particles and starts again.</summary>
    public void Restart()
    {
        foreach (var system in All)
        {
            system.m_particles.Clear();
            system.Paused = false;
            system.Begin();
        }
    }

    internal void Advance(float seconds)
    {
        if (Effect is not { } effect || Paused)
            return;
        Age(effect, seconds);
        if (!m_emitting)
            return;
        m_time += seconds;
        if (effect.Rate > 0)
        {
            m_owed += effect.Rate * seconds;
            for (; m_owed >= 1; m_owed--)
                Bear(effect);
        }
        if (m_time < effect.Duration)
            return;
        m_emitting = effect.Loop;
        if (effect.Loop)
            Begin();
    }

    protected override void OnCreated()
    {
        if (Node.Get<ParticleRenderer>() == null)
            Node.Add<ParticleRenderer>();
    }

    protected override void OnEnabled()
    {
        App.System<ParticleSystems>().Add(this);
        m_particles.Clear();
        Paused = false;
        Begin();
    }

    protected override void OnDisabled() => App.System<ParticleSystems>().Remove(this);

    IReadOnlyList<ParticleSystem> All => Node.GetAll<ParticleSystem>(below: true);

    void Begin()
    {
        m_time = 0;
        m_emitting = true;
        for (int i = 0; i < Effect?.Burst; i++)
            Bear(Effect);
    }

    void Age(ParticleEffect effect, float seconds)
    {
        var all = CollectionsMarshal.AsSpan(m_particles);
        float kept = MathF.Max(0, 1 - effect.Drag * seconds);
        int alive = 0;
        foreach (ref var particle in all)
        {
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
                continue;
            particle.Velocity.Y -= effect.Gravity * particle.Scale * seconds;
            particle.Velocity *= kept;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            all[alive++] = particle;
        }
        m_particles.RemoveRange(alive, m_particles.Count - alive);
    }

    void Bear(ParticleEffect effect)
    {
        var random = App.Random;
        float Between(Vector2 range) => range.X + (range.Y - range.X) * random.NextSingle();
        float scale = effect.Follow ? 1 : Scale;

        // A random direction, distributed evenly over the part of the sphere that the spread allows.
        float up = 1 - random.NextSingle() * (1 - MathF.Cos(effect.Spread * MathF.PI / 180));
        float around = random.NextSingle() * MathF.Tau;
        float side = MathF.Sqrt(MathF.Max(0, 1 - up * up));
        var direction = new Vector3(side * MathF.Cos(around), up, side * MathF.Sin(around));
        var place = new Vector3(random.NextSingle() - .5f, random.NextSingle() - .5f, random.NextSingle() - .5f);
        place = SpaceMath.Normalize(place) * (effect.From * MathF.Cbrt(random.NextSingle()));
        m_particles.Add(new Particle
        {
            Position = effect.Follow ? place : ToWorld(place),
            Velocity = (effect.Follow ? direction : Vector3.Transform(direction, Node.Rotation)) * (Between(effect.Speed) * scale),
            Life = MathF.Max(Between(effect.Life), .01f),
            Angle = random.NextSingle() * MathF.Tau,
            Spin = (random.NextSingle() * 2 - 1) * effect.Spin * MathF.PI / 180,
            Scale = scale,
        });
    }
}
