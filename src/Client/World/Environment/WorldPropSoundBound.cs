namespace Ardo.World;

/// <summary>The sound of a thing that stands in the world, such as a fire.</summary>
public sealed class WorldPropSoundBound : SoundBound
{
    /// <summary>Each time: things that are out of sight are given back and used again.</summary>
    protected override void OnEnabled() => EnvironmentSoundManager.Instance?.AddWorldPropSoundBound(this);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EnvironmentSoundManager.Instance?.RemoveWorldPropSoundBound(this);
    }
}
