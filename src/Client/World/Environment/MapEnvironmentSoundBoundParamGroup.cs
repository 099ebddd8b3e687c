/*
 * Creates a node with an audio source for each stored sound of a map, then passes the position of
 * the player's character to all of them in Update. Each sound decides by its own range whether to
 * start or stop.
 */
namespace Ardo.World;

/// <summary>The sounds at fixed positions of a map. Several of them can play at once.</summary>
public sealed class MapEnvironmentSoundBoundParamGroup : Component
{
    /// <summary>The range in metres of sounds without a range of their own.</summary>
    const float DEFAULT_AUDIO_DISTANCE = 20;

    readonly List<MapEnvironmentSoundBoundParam> m_soundAreaBoundObjects = [];

    bool m_active = true;

    public void CreateEnvSoundBounds(MapEnvironmentSoundInfo envSoundInfo)
    {
        for (int i = 0; i < envSoundInfo.EnvironmentSoundAreaVolumeInfoCount; i++)
        {
            if (envSoundInfo.GetEnvironmentSoundAreaVolumeInfo(i) is not { } info) continue;
            Node spot = new(info.Name, Node);
            // Added before the sound component, whose OnCreated then finds this source. The values
            // set here remain if the info has no stored settings.
            AudioSource source = spot.Add<AudioSource>();
            (source.MaxDistance, source.SpatialBlend) = (DEFAULT_AUDIO_DISTANCE, 1);
            m_soundAreaBoundObjects.Add(spot.Add<MapEnvironmentSoundBoundParam>());
            m_soundAreaBoundObjects[^1].SetData(info);
        }
    }

    public void SetActive(bool active)
    {
        if (active == m_active) return;
        m_active = active;
        // Stop also clears the playing state, so after reactivation Update starts the sounds in
        // range again.
        foreach (MapEnvironmentSoundBoundParam bound in m_soundAreaBoundObjects) bound.Stop();
    }

    protected override void Update()
    {
        if (!m_active || UnitManager.Instance?.PC is not { } pc) return;
        foreach (MapEnvironmentSoundBoundParam bound in m_soundAreaBoundObjects) bound.UpdateListener(pc.p_Transform.Position);
    }
}
