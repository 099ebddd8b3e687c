using Ardo.Auto;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;

namespace Ardo.World;

/// <summary>Asks whether to teleport to a boss that a player has summoned.</summary>
public sealed class BossSummonWarpUI : UIBase2D
{
    public Button m_btnOk = null!;
    public Button m_btnCancel = null!;

    /// <summary>Whether auto-battle starts after the teleport.</summary>
    public Toggle m_tgFight = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.BossSummonWarp;

    [Bound]
    void OnClickOk()
    {
        if (!QuestManager.CanWarp()) return;
        AutoPlayManager.Instance.BeginTravel();
        QuestManager.LeavePhase();
        AutoPlayManager.Instance.ForceAutoBattle = m_tgFight.Value;
        NetworkManager.Instance?.cq_warp_summon_boss_pos();
        SelfClose();
    }
}
