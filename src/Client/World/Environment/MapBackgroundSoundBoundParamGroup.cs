/*
 * Creates a child node for each music box of a map, and in Update starts the music of the box
 * around the player's character when it differs from the last one. CreateBackgroundSoundBounds has
 * to fill and sort the list before BoundAt can find a box.
 */
namespace Ardo.World;

/// <summary>Selects the music by the box in which the player's character is. Outside of all boxes the last music goes on.</summary>
public sealed class MapBackgroundSoundBoundParamGroup : Component
{
    List<MapBackgroundSoundBoundParam> m_backgoundSoundBoundParams = [];
    MapBackgroundSoundBoundParam? m_currentPlay;
    bool m_active = true;

    public void CreateBackgroundSoundBounds(MapEnvironmentSoundInfo envSoundInfo)
    {
        for (int i = 0; i < envSoundInfo.BackgroundSoundAreaVolumeInfoCount; i++)
        {
            if (envSoundInfo.GetBackgroundSoundAreaVolumeInfo(i) is not { } info) continue;
            m_backgoundSoundBoundParams.Add(new Node(info.Name, Node).Add<MapBackgroundSoundBoundParam>());
            m_backgoundSoundBoundParams[^1].SetData(info);
        }
        // BoundAt returns the first box that contains the position, so ascending order decides
        // overlaps: of priorities 1 and 5, 1 plays. OrderBy is stable, so equal priorities keep
        // their order.
        m_backgoundSoundBoundParams = [.. m_backgoundSoundBoundParams.OrderBy(bound => bound.Priority)];
    }

    public void SetActive(bool active)
    {
        if (active == m_active) return;
        m_active = active;
        foreach (MapBackgroundSoundBoundParam bound in m_backgoundSoundBoundParams) bound.Stop();
    }

    protected override void Update()
    {
        if (!m_active || UnitManager.Instance?.PC is not { } pc) return;
        // Outside of all boxes m_currentPlay stays set, so returning to the same box doesn't
        // restart its music.
        if (BoundAt(pc.p_Transform.Position) is not { } bound || bound == m_currentPlay) return;
        m_currentPlay?.Stop();
        m_currentPlay = bound;
        bound.Play();
    }

    MapBackgroundSoundBoundParam? BoundAt(Vector3 position)
    {
        foreach (MapBackgroundSoundBoundParam bound in m_backgoundSoundBoundParams)
            if (bound.CheckEnterBound(position)) return bound;
        return null;
    }
}
