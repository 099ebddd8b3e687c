using Ardo.Combat;
using Ardo.Ui;
using unit_meta;

namespace Ardo.Guilds;

/// <summary>Display of the hunting war, with the boss's health and each guild's share of the points.</summary>
public sealed class GuildWarHuntBoardUI : GuildWarBaseBoard
{
    public UIBossHPComponent m_bossHP = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildWarHuntBoard;

    public override void Initialize()
    {
        base.Initialize();
        // Called when the boss has died or is no longer in range.
        m_bossHP.Initialize(() =>
        {
            if (World.UnitManager.Instance?.GetUnit(m_bossHP.GetUnitInstanceID) is null) SetBossDefault();
        });
        On<Message.GuildWarUpdateBoss>(message => ShowQuarry(message.unitInstanceId));
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        SetBossDefault();
    }

    /// <summary>Shows the boss of the war's zone, so that everybody knows whom to hunt.</summary>
    void SetBossDefault()
    {
        Data.World world = Data.DataManager.Instance.Access<Data.World>();
        unit_data? boss = world.GetMapSpawnerList(world.ZoneMetaID)
            .Select(spawner => Data.MetaTable.Instance.Get<unit_data>(spawner.Unit_meta_id)).FirstOrDefault(row => row?.UnitType == UnitType_e.Boss);
        m_bossHP.Node.Active = boss is not null;
        if (boss is not null) m_bossHP.SetBossDefault(boss);
    }

    /// <summary>Shows the boss's health while the boss is in range. After its death, <paramref name="unit"/> is 0 and the gauge stays empty.</summary>
    void ShowQuarry(int unit)
    {
        if (unit <= 0) return;
        if (World.UnitManager.Instance?.GetUnit(unit) is { } quarry && !quarry.p_UnitState.IsDead()) m_bossHP.SetBoss(unit, isInit: false);
        else SetBossDefault();
    }
}
