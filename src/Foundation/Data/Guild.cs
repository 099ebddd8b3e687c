using ardo_define_guild;

namespace Ardo.Data;

/// <summary>The player's guild and its current war.</summary>
public sealed partial class Guild : IData
{
    BattleInfo m_BattleInfo;

    /// <summary>The guild's data, as the server last sent it; null if the player has no guild.</summary>
    public GuildInfo? Info { get; set; }

    /// <summary>The stages of a guild war.</summary>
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

    public void ResetBattleInfo() => m_BattleInfo = default;

    public void SetBattleInfo(eSTATE eState, long lSlotId) => m_BattleInfo = m_BattleInfo with { eState = eState, lSlotId = lSlotId };

    /// <summary>Stores the gimmick that a player has installed on the battlefield.</summary>
    public void SetGimmick(int nGimmickId, Vector3 vPos, bool bActive, int nInstallerId) =>
        m_BattleInfo = m_BattleInfo with { gimmick = new(nGimmickId, nInstallerId, bActive, vPos) };

    readonly record struct BattleInfo(eSTATE eState, long lSlotId, Gimmick gimmick);

    readonly record struct Gimmick(int nGimmickId, int nInstallerId, bool bActive, Vector3 vPos);
}
