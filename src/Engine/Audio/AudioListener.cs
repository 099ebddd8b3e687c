namespace Ardo.Engine;

/// <summary>The position from which 3D sounds are heard. Nothing is heard if the scenes only have disabled listeners.</summary>
public sealed class AudioListener : Component
{
    protected override void OnCreated() => App.System<Sounds>().Listeners.Add(this);

    protected override void OnDestroyed() => App.System<Sounds>().Listeners.Remove(this);
}
