namespace Ardo.Engine;

/// <summary>
/// The position from which 3D sounds are heard. Without any listener all sounds have their full volume; if all listeners are disabled, nothing is heard.
/// </summary>
public sealed class AudioListener : Component
{
    protected override void OnCreated() => App.System<Sounds>().Listeners.Add(this);

    protected override void OnDestroyed() => App.System<Sounds>().Listeners.Remove(this);
}
