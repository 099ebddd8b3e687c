namespace Ardo.World;

/// <summary>The music of a map: which piece belongs to which part of it.</summary>
public sealed class MapEnvironmentSoundInfo
{
    public List<BackgroundSoundBoundInfo> m_backgroundSoundBoundInfos = [];

    /// <summary>A box with its music; among boxes that overlap the higher priority wins.</summary>
    public sealed class BackgroundSoundBoundInfo
    {
        public float[] m_center = [0, 0, 0], m_size = [0, 0, 0];
        public int m_priority;
        public string m_backgroundAudioClipPath = "";

        public bool Contains(Vector3 position)
        {
            Vector3 away = Vector3.Abs(position - new Vector3(m_center)) * 2, size = new(m_size);
            return away.X <= size.X && away.Y <= size.Y && away.Z <= size.Z;
        }
    }
}
