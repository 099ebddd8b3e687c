/*
 * Places a node and sets up its audio source from one stored sound.
 */
using static Ardo.World.MapEnvironmentSoundInfo;

namespace Ardo.World;

/// <summary>A sound at a fixed position of the map.</summary>
public sealed class MapEnvironmentSoundBoundParam : SoundBound
{
    EnvironmentSoundBoundInfo? m_data;

    public EnvironmentSoundBoundInfo? Data => m_data;

    public void SetData(EnvironmentSoundBoundInfo data)
    {
        (m_data, Node.Name, Node.Position) = (data, data.Name, data.Position);
        data.ReadEnvAudioSourceData(m_envAudioSource);
        // Read after the stored settings are applied, because they can replace the source's
        // MaxDistance.
        m_playBoundRadius = m_envAudioSource.MaxDistance;
    }
}
