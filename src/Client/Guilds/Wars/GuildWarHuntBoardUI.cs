using Ardo.Combat;
using Ardo.Ui;

namespace Ardo.Guilds;

/// <summary>Display of the hunting war, with the boss's health and each guild's share of the points.</summary>
public sealed class GuildWarHuntBoardUI : GuildWarBaseBoard
{
    public UIBossHPComponent m_bossHP = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildWarHuntBoard;

    public override void Initialize()
    {
        base.Initialize();
        m_bossHP.Initialize(() => m_bossHP.Node.Active = false);
        m_bossHP.Node.Active = false;
        On<Message.GuildWarUpdateBoss>(message => ShowQuarry(message.unitInstanceId));
    }

    /// <summary>Shows the boss's health once the boss is in range.</summary>
    void ShowQuarry(int unit)
    {
        bool near = unit > 0 && World.UnitManager.Instance?.GetUnit(unit) is { } quarry && !quarry.p_UnitState.IsDead();
        m_bossHP.Node.Active = near;
        if (near) m_bossHP.SetBoss(unit, isInit: false);
        else m_bossHP.Reset();
    }
}
