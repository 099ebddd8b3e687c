namespace Ardo.Engine;

/// <summary>The ears: sources with a place are heard from here. Switched off, nothing is heard.</summary>
public sealed class AudioListener : Component
{
    protected override void OnCreated() => App.System<Sounds>().Listeners.Add(this);

    protected override void OnDestroyed() => App.System<Sounds>().Listeners.Remove(this);
}
