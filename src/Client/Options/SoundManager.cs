namespace Ardo.Options;

/// <summary>Music, effects and the sounds of the surroundings.</summary>
public sealed partial class SoundManager : SingletonMB<SoundManager>
{
    /// <summary>The surroundings are silent, as under a cut-scene.</summary>
    public bool IsStop { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_MainAudio = new Node("Main Audio", Node).Add<AudioSource>();
        m_MainAudio.SpatialBlend = 0;
    }

    public void StopOtherSound() => IsStop = true;

    public void ReplayOtherSound() => IsStop = false;
}
