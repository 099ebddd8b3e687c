/*
 * Passes the frame's Clock.Delta to each registered ParticleSystem, in the Routines phase only.
 * Systems add themselves when they are enabled and remove themselves when disabled.
 */
namespace Ardo.Engine;

/// <summary>Advances all particle systems once a frame.</summary>
sealed class ParticleSystems : EngineSystem
{
    readonly SnapshotList<ParticleSystem> m_all = new();

    public override int Order => 20;

    public void Add(ParticleSystem system) => m_all.Add(system);

    public void Remove(ParticleSystem system) => m_all.Remove(system);

    public override void Run(Phase phase)
    {
        if (phase != Phase.Routines)
            return;
        foreach (var system in m_all)
            system.Advance(Clock.Delta);
    }
}
