using spawner_meta;
using unit_meta;

namespace Ardo.Data;

// Great foes that have fallen before the player's eyes, and when they come back.
public sealed partial class World
{
    readonly Dictionary<(long Channel, int Unit), DateTime> m_dicBossReturns = [];

    /// <summary>A unit has fallen; its place knows after how long the next one comes.</summary>
    public void SetFallen(unit_data unit)
    {
        if (BossRank(unit) > 0 && GetSpawnerToTargetID(unit.Meta_id) is { Respawn: true } spawner)
            m_dicBossReturns[(ZoneChannelID, unit.Meta_id)] = TimeManager.Instance.GetCurrentTime(false).AddSeconds(spawner.Min_respawn);
    }

    /// <summary>How long a great foe will still be away; nothing when he is there, or nobody here has seen him fall.</summary>
    public TimeSpan? GetBossReturnTime(spawner_data spawner) =>
        m_dicBossReturns.TryGetValue((ZoneChannelID, spawner.Unit_meta_id), out DateTime back) && back > TimeManager.Instance.GetCurrentTime(false)
            ? back - TimeManager.Instance.GetCurrentTime(false) : null;
}
