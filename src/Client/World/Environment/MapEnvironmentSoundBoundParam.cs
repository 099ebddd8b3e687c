using Ardo.Options;
using static Ardo.World.MapEnvironmentSoundInfo;

namespace Ardo.World;

/// <summary>A sound that belongs to a spot of the map.</summary>
public sealed class MapEnvironmentSoundBoundParam : SoundBound
{
    /// <summary>Metres at which a sound that says nothing about it ends.</summary>
    const float DEFAULT_AUDIO_DISTANCE = 20;

    public void SetData(EnvironmentSoundBoundInfo data)
    {
        (Node.Name, Node.Position) = (data.m_name, new(data.m_position));
        (m_envAudioSource.MaxDistance, m_envAudioSource.SpatialBlend) = (DEFAULT_AUDIO_DISTANCE, 1);
        if (data.m_envAudioSourceData is not { } recorded) return;
        m_envAudioSource.Clip = SoundManager.GetAudioClip(recorded.m_audioClip);
        (m_envAudioSource.Mute, m_envAudioSource.Loop, m_envAudioSource.Volume) = (recorded.m_mute, recorded.m_loop, recorded.m_volume);
        (m_envAudioSource.Pitch, m_envAudioSource.SpatialBlend) = (recorded.m_pitch, recorded.m_spatialBlend);
        (m_envAudioSource.MinDistance, m_envAudioSource.MaxDistance) = (recorded.m_minDistance, recorded.m_maxDistance);
    }
}
