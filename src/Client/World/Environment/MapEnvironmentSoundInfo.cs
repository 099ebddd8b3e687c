namespace Ardo.World;

/// <summary>What a map lets hear: music by areas, and sounds of single spots.</summary>
public sealed partial class MapEnvironmentSoundInfo
{
    /// <summary>The zone for which it was made.</summary>
    public int m_zoneMetaID;

    public List<EnvironmentSoundBoundInfo> m_envSoundBoundInfos = [];

    public List<BackgroundSoundBoundInfo> m_backgroundSoundBoundInfos = [];

    public int EnvironmentSoundAreaVolumeInfoCount => m_envSoundBoundInfos.Count;

    public int BackgroundSoundAreaVolumeInfoCount => m_backgroundSoundBoundInfos.Count;

    public EnvironmentSoundBoundInfo? GetEnvironmentSoundAreaVolumeInfo(int index) => m_envSoundBoundInfos.ElementAtOrDefault(index);

    public BackgroundSoundBoundInfo? GetBackgroundSoundAreaVolumeInfo(int index) => m_backgroundSoundBoundInfos.ElementAtOrDefault(index);

    public EnvironmentSoundBoundInfo CreateNewEnvSoundBoundInfo()
    {
        m_envSoundBoundInfos.Add(new());
        return m_envSoundBoundInfos[^1];
    }

    public BackgroundSoundBoundInfo CreateNewBackgroundSoundBoundInfo()
    {
        m_backgroundSoundBoundInfos.Add(new());
        return m_backgroundSoundBoundInfos[^1];
    }

    public void RemoveEnvSoundBoundInfo(EnvironmentSoundBoundInfo info) => m_envSoundBoundInfos.Remove(info);

    public void RemoveBackgroundSoundBoundInfo(BackgroundSoundBoundInfo info) => m_backgroundSoundBoundInfos.Remove(info);

    public void ClearEnvSoundBoundInfo() => m_envSoundBoundInfos.Clear();

    public void ClearBackgroundSoundBoundInfo() => m_backgroundSoundBoundInfos.Clear();

    /// <summary>Begins both lists anew.</summary>
    public void CreateAllSoundBoundInfo()
    {
        ClearEnvSoundBoundInfo();
        ClearBackgroundSoundBoundInfo();
    }

    /// <summary>A box with its music; where boxes overlap the smaller priority wins.</summary>
    public sealed class BackgroundSoundBoundInfo()
    {
        public string m_name = "BackgroundSoundBound_Default";

        /// <summary>Its middle and its whole size.</summary>
        public Vector3 m_position, m_size = Vector3.One;

        public int m_priority;

        /// <summary>With its ending.</summary>
        public string m_backgroundAudioClipPath = "";

        /// <summary>Is named after its clip.</summary>
        public BackgroundSoundBoundInfo(Vector3 position, Vector3 size, string clipPath)
            : this()
        {
            (Position, Size, BackgroundAudioClipPath) = (position, size, clipPath);
            string tail = clipPath[Math.Max(clipPath.LastIndexOfAny(['/', '\\']), 0)..];
            Name = clipPath.Length == 0 ? "DefaultBackgroundSoundBound" : "BackgroundSoundBound_" + tail;
        }

        public Vector3 Position { get => m_position; set => m_position = value; }

        public Vector3 Size { get => m_size; set => m_size = value; }

        public string Name { get => m_name; set => m_name = value; }

        public int Priority { get => m_priority; set => m_priority = value; }

        public string BackgroundAudioClipPath { get => m_backgroundAudioClipPath; set => m_backgroundAudioClipPath = value; }
    }
}
