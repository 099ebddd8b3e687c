using spawner_meta;
using unit_meta;

namespace Ardo.Data;

// Respawn times of the bosses whose death the player has seen.
public sealed partial class World
{
    readonly Dictionary<(long Channel, int Unit), DateTime> m_dicBossReturns = [];

    /// <summary>Stores when a killed boss will respawn. Other units are ignored.</summary>
    public void SetBossRespawn(unit_data unit)
    {
        if (BossRank(unit) > 0 && GetSpawnerToTargetID(unit.Meta_id) is { Respawn: true } spawner)
            m_dicBossReturns[(ZoneChannelID, unit.Meta_id)] = TimeManager.Instance.GetCurrentTime(false).AddSeconds(spawner.Min_respawn);
    }

    /// <summary>Deletes the respawn time of a boss that is alive again. A boss can respawn early if a player's quest needs it.</summary>
    public void ForgetBossRespawn(int unit) => m_dicBossReturns.Remove((ZoneChannelID, unit));

    /// <summary>Returns the time until a boss respawns; null if the boss is alive or the player hasn't seen its death in this channel.</summary>
    public TimeSpan? GetBossReturnTime(spawner_data spawner) =>
        m_dicBossReturns.TryGetValue((ZoneChannelID, spawner.Unit_meta_id), out DateTime back) && back > TimeManager.Instance.GetCurrentTime(false)
            ? back - TimeManager.Instance.GetCurrentTime(false) : null;
}
