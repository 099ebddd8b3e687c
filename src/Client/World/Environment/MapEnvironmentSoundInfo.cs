namespace Ardo.World;

/// <summary>What a map lets hear: music by areas, and sounds of single spots.</summary>
public sealed class MapEnvironmentSoundInfo
{
    public List<EnvironmentSoundBoundInfo> m_envSoundBoundInfos = [];

    public List<BackgroundSoundBoundInfo> m_backgroundSoundBoundInfos = [];

    /// <summary>A box with its music; where boxes overlap the smaller priority wins.</summary>
    public sealed class BackgroundSoundBoundInfo
    {
        public string m_name = "BackgroundSoundBound_Default";

        /// <summary>Its middle and its whole size.</summary>
        public float[] m_position = [0, 0, 0], m_size = [1, 1, 1];

        public int m_priority;

        /// <summary>With its ending.</summary>
        public string m_backgroundAudioClipPath = "";

        public bool CheckEnterBound(Vector3 position)
        {
            Vector3 middle = new(m_position), half = new Vector3(m_size) / 2;
            return new Bounds(middle - half, middle + half).Contains(position);
        }
    }

    public sealed class EnvironmentSoundBoundInfo
    {
        public string m_name = "DefaultEnvSoundBound";
        public float[] m_position = [0, 0, 0];
        public EnvAudioSourceData? m_envAudioSourceData;
    }

    /// <summary>How a sound was set up by whoever placed it.</summary>
    public sealed class EnvAudioSourceData
    {
        public string m_audioClip = "";
        public bool m_mute, m_loop;
        public float m_volume = 1, m_pitch = 1, m_spatialBlend = 1, m_minDistance = 1, m_maxDistance = 500;
    }
}
