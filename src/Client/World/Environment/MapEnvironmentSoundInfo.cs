namespace Ardo.World;

/// <summary>The sounds of a map: music for areas, and sounds at fixed positions.</summary>
public sealed partial class MapEnvironmentSoundInfo
{
    /// <summary>Meta id of the zone to which the sounds belong.</summary>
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

    /// <summary>Clears the sounds at fixed positions and the boxes with music.</summary>
    public void CreateAllSoundBoundInfo()
    {
        ClearEnvSoundBoundInfo();
        ClearBackgroundSoundBoundInfo();
    }

    /// <summary>A box with its own music. Where boxes overlap, the one with the smaller priority value counts.</summary>
    public sealed class BackgroundSoundBoundInfo()
    {
        public string m_name = "BackgroundSoundBound_Default";

        /// <summary>Centre and size of the box in metres.</summary>
        public Vector3 m_position, m_size = Vector3.One;

        public int m_priority;

        /// <summary>The path with its file extension.</summary>
        public string m_backgroundAudioClipPath = "";

        /// <summary>Creates a box that is named after its clip.</summary>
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
