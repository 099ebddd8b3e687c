namespace Ardo.World;

/// <summary>The sound of a thing that stands in the world, such as a fire.</summary>
public sealed class WorldPropSoundBound : SoundBound
{
    protected override void Start() => EnvironmentSoundManager.Instance?.AddWorldPropSoundBound(this);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EnvironmentSoundManager.Instance?.RemoveWorldPropSoundBound(this);
    }
}
