namespace Ardo.World;

/// <summary>The sound of an object in the world, such as a fire.</summary>
public sealed class WorldPropSoundBound : SoundBound
{
    /// <summary>Registers the sound here and not when the object is created, because objects are pooled and used again.</summary>
    protected override void OnEnabled() => EnvironmentSoundManager.Instance?.AddWorldPropSoundBound(this);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EnvironmentSoundManager.Instance?.RemoveWorldPropSoundBound(this);
    }
}
