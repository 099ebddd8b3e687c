namespace Ardo.Data;

/// <summary>The battle of the player's guild for a territory.</summary>
public sealed class Guild : IData
{
    Gimmick m_gimmick;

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

    public eSTATE BattleState { get; private set; }

    /// <summary>The battle that the state belongs to.</summary>
    public long SlotId { get; private set; }

    public bool IsActiveGimmick => m_gimmick.bActive;

    public Vector3 GimmickPos => m_gimmick.vPos;

    public void Release() => ResetBattleInfo();

    public void ResetBattleInfo()
    {
        SetBattleInfo(eSTATE.None, 0);
        m_gimmick = default;
    }

    public void SetBattleInfo(eSTATE eState, long lSlotId) => (BattleState, SlotId) = (eState, lSlotId);

    /// <summary>A device that somebody has put up on the field.</summary>
    public void SetGimmick(int nGimmickId, Vector3 vPos, bool bActive, int nInstallerId) => m_gimmick = new(nGimmickId, nInstallerId, bActive, vPos);

    readonly record struct Gimmick(int nGimmickId, int nInstallerId, bool bActive, Vector3 vPos);
}
