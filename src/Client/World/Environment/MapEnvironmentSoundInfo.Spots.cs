using Ardo.Options;

namespace Ardo.World;

// Sounds at fixed positions of a map, with the settings of their audio sources.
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

        /// <summary>Applies the stored settings to a source. Returns false if there are none.</summary>
        public bool ReadEnvAudioSourceData(AudioSource source)
        {
            m_envAudioSourceData?.Apply(source);
            return m_envAudioSourceData is not null;
        }

        /// <summary>The settings of an audio source.</summary>
        public sealed class EnvAudioSourceData
        {
            /// <summary>The clip's key in the asset bundles.</summary>
            public string m_audioClip = "";

            public bool m_mute, m_loop;
            public float m_volume = 1, m_pitch = 1, m_stereoPan, m_spatialBlend, m_dopplerLevel = 1, m_minDistance = 1, m_maxDistance = 500;

            /// <summary>Curves over the distance: the volume, used only if the rolloff mode is <see cref="CUSTOM_ROLLOFF"/>, and the spatial blend.</summary>
            public CurveKey[]? m_customRolloffCurve, m_spatialBlendCurve;

            public int m_audioRolloffMode;

            const int CUSTOM_ROLLOFF = 2;

            // The files also contain these settings, but they have no effect: there are no mixer groups, audio effects, reverb, priorities or spread angles,
            // and a sound starts when the player comes near.
            public string? m_outputMixerGroup;
            public bool m_bypassEffects, m_bypassListenerEffects, m_bypassReverbZones, m_playOnAwake = true;
            public int m_priority = 128;
            public float m_reverbZoneMix, m_spread;
            public CurveKey[]? m_reverbZoneMixCurve, m_spreadCurve;

            /// <summary>The clip of the audio source from which the settings were copied. Its key in the asset bundles isn't known.</summary>
            AudioClip? m_copiedClip;

            public void Set(AudioSource source)
            {
                (m_audioClip, m_copiedClip) = ("", source.Clip);
                (m_mute, m_loop, m_volume, m_pitch) = (source.Mute, source.Loop, source.Volume, source.Pitch);
                (m_spatialBlend, m_minDistance, m_maxDistance) = (source.SpatialBlend, source.MinDistance, source.MaxDistance);
                (m_stereoPan, m_dopplerLevel) = (source.StereoPan, source.DopplerLevel);
            }

            public void Apply(AudioSource source)
            {
                source.Clip = m_copiedClip ?? SoundManager.GetAudioClip(m_audioClip);
                (source.Mute, source.Loop, source.Volume, source.Pitch) = (m_mute, m_loop, m_volume, m_pitch);
                (source.SpatialBlend, source.MinDistance, source.MaxDistance) = (m_spatialBlend, m_minDistance, m_maxDistance);
                (source.StereoPan, source.DopplerLevel) = (m_stereoPan, m_dopplerLevel);
                source.SpatialBlendCurve = m_spatialBlendCurve is { Length: > 0 } blend ? new(blend) : null;
                source.Rolloff = m_audioRolloffMode == CUSTOM_ROLLOFF && m_customRolloffCurve is { Length: > 0 } keys ? new(keys) : null;
            }
        }
    }
}
