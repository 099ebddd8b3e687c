namespace Ardo.Engine;

/// <summary>Lets all particles go on.</summary>
sealed class ParticleSystems : EngineSystem
{
    readonly SteadyList<ParticleSystem> _all = new();

    public override int Order => 20;

    public void Add(ParticleSystem system) => _all.Add(system);

    public void Remove(ParticleSystem system) => _all.Remove(system);

    public override void Run(Phase phase)
    {
        if (phase != Phase.Routines)
            return;
        foreach (var system in _all)
            system.Advance(Clock.Delta);
    }
}
