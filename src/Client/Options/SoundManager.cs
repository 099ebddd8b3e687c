namespace Ardo.Options;

/// <summary>Music, effects and the sounds of the surroundings.</summary>
public sealed partial class SoundManager : SingletonMB<SoundManager>
{
    /// <summary>The surroundings are silent, as under a cut-scene.</summary>
    public bool IsStop { get; private set; }

    public void StopOtherSound() => IsStop = true;

    public void ReplayOtherSound() => IsStop = false;
}
