using ardo_msg_territory;

namespace Ardo.Data;

/// <summary>The battle of the player's guild for a territory, and what it has below those that it keeps.</summary>
public sealed class Guild : IData
{
    BattleInfo m_BattleInfo;
    Dictionary<int, territory_dungeon_info> m_dicTerritoryDungeons = [];

    /// <summary>How far the battle is.</summary>
    public enum eSTATE
    {
        None,
        ShowWar,
        ShowTerritory,
        Reserved,
        Startable,
        Ready,
        InProgress,
        End,
    }

    public eSTATE BattleState => m_BattleInfo.eState;

    public bool IsActiveGimmick => m_BattleInfo.gimmick.bActive;

    public Vector3 GimmickPos => m_BattleInfo.gimmick.vPos;

    public void Release()
    {
        ResetBattleInfo();
        m_dicTerritoryDungeons = [];
    }

    public void SetTerritoryDungeons(List<territory_dungeon_info> infos) =>
        m_dicTerritoryDungeons = infos.DistinctBy(info => info.Dungeon_meta_id).ToDictionary(info => info.Dungeon_meta_id);

    /// <summary>For how many weeks the player's alliance has kept what lies above a dungeon; -1 when it doesn't.</summary>
    public int GetOccupiedDungeonCycle(int dungeonMetaId) =>
        m_dicTerritoryDungeons.TryGetValue(dungeonMetaId, out territory_dungeon_info? info) ? info.Occupation_cycle : -1;

    /// <summary>The last one that is open, else the first; -1 when nothing is known.</summary>
    public int GetOccupiedDungeonMetaId() => m_dicTerritoryDungeons.Count == 0 ? -1
        : m_dicTerritoryDungeons.Values.LastOrDefault(info => info.Occupation_cycle >= 0)?.Dungeon_meta_id ?? m_dicTerritoryDungeons.Keys.First();

    public void ResetBattleInfo() => m_BattleInfo = default;

    public void SetBattleInfo(eSTATE eState, long lSlotId) => m_BattleInfo = m_BattleInfo with { eState = eState, lSlotId = lSlotId };

    /// <summary>A device that somebody has put up on the field.</summary>
    public void SetGimmick(int nGimmickId, Vector3 vPos, bool bActive, int nInstallerId) =>
        m_BattleInfo = m_BattleInfo with { gimmick = new(nGimmickId, nInstallerId, bActive, vPos) };

    readonly record struct BattleInfo(eSTATE eState, long lSlotId, Gimmick gimmick);

    readonly record struct Gimmick(int nGimmickId, int nInstallerId, bool bActive, Vector3 vPos);
}
