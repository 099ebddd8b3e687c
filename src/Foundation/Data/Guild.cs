using ardo_define_guild;

namespace Ardo.Data;

/// <summary>The player's guild, and the battle that it fights.</summary>
public sealed partial class Guild : IData
{
    BattleInfo m_BattleInfo;

    /// <summary>As the server has last told of it; none while the player has no guild.</summary>
    public GuildInfo? Info { get; set; }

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

    public void ResetBattleInfo() => m_BattleInfo = default;

    public void SetBattleInfo(eSTATE eState, long lSlotId) => m_BattleInfo = m_BattleInfo with { eState = eState, lSlotId = lSlotId };

    /// <summary>A device that somebody has put up on the field.</summary>
    public void SetGimmick(int nGimmickId, Vector3 vPos, bool bActive, int nInstallerId) =>
        m_BattleInfo = m_BattleInfo with { gimmick = new(nGimmickId, nInstallerId, bActive, vPos) };

    readonly record struct BattleInfo(eSTATE eState, long lSlotId, Gimmick gimmick);

    readonly record struct Gimmick(int nGimmickId, int nInstallerId, bool bActive, Vector3 vPos);
}
