using Ardo.Options;

namespace Ardo.World;

// The sounds of single spots, with the settings that whoever placed them gave their sources.
public sealed partial class MapEnvironmentSoundInfo
{
    public sealed class EnvironmentSoundBoundInfo
    {
        public string m_name = "DefaultEnvSoundBound";
        public Vector3 m_position;
        public EnvAudioSourceData? m_envAudioSourceData;

        public Vector3 Position { get => m_position; set => m_position = value; }

        public string Name { get => m_name; set => m_name = value; }

        public EnvAudioSourceData? GetEnvAudioSourceData() => m_envAudioSourceData;

        public void SetEnvAudioSource(AudioSource source) => (m_envAudioSourceData ??= new()).Set(source);

        /// <summary>False when nothing was recorded.</summary>
        public bool ReadEnvAudioSourceData(AudioSource source)
        {
            m_envAudioSourceData?.Apply(source);
            return m_envAudioSourceData is not null;
        }

        /// <summary>How a source was set up.</summary>
        public sealed class EnvAudioSourceData
        {
            /// <summary>Its key in the bundles.</summary>
            public string m_audioClip = "";

            public bool m_mute, m_loop;
            public float m_volume = 1, m_pitch = 1, m_spatialBlend, m_minDistance = 1, m_maxDistance = 500;

            // The file holds these too; our sources have no mixer, reverb, panning or curves, and begin when the player comes near.
            public string? m_outputMixerGroup;
            public bool m_bypassEffects, m_bypassListenerEffects, m_bypassReverbZones, m_playOnAwake = true;
            public int m_priority = 128, m_audioRolloffMode;
            public float m_stereoPan, m_reverbZoneMix, m_dopplerLevel = 1, m_spread;
            public CurveKey[]? m_customRolloffCurve, m_spatialBlendCurve, m_reverbZoneMixCurve, m_spreadCurve;

            /// <summary>The clip of a source that was copied, which doesn't know its key.</summary>
            AudioClip? m_copiedClip;

            public void Set(AudioSource source)
            {
                (m_audioClip, m_copiedClip) = ("", source.Clip);
                (m_mute, m_loop, m_volume, m_pitch) = (source.Mute, source.Loop, source.Volume, source.Pitch);
                (m_spatialBlend, m_minDistance, m_maxDistance) = (source.SpatialBlend, source.MinDistance, source.MaxDistance);
            }

            public void Apply(AudioSource source)
            {
                source.Clip = m_copiedClip ?? SoundManager.GetAudioClip(m_audioClip);
                (source.Mute, source.Loop, source.Volume, source.Pitch) = (m_mute, m_loop, m_volume, m_pitch);
                (source.SpatialBlend, source.MinDistance, source.MaxDistance) = (m_spatialBlend, m_minDistance, m_maxDistance);
            }
        }
    }
}
