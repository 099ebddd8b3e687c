using Ardo.Ui;
using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

/// <summary>Opens the health gauge of a boss when the player comes near, and closes it when the player moves away.</summary>
public sealed class BossHpTrigger : Component
{
    const float CHECK_TIME = 0.5f, NEAR = 24, PASSED = 30, FAR = 40;

    /// <summary>Whether the boss whose gauge is open is in battle.</summary>
    public static bool IsFighting => UIManager.Instance?.Get<BossHpUI>(eUI_TYPE.BossHp) is { } gauge
        && UnitManager.Instance?.GetUnit(gauge.GetUnitInstanceID) is MonsterController { IsBattle: true };

    /// <summary>Whether a boss was in battle when the player's character died. Stored at that moment, because the boss leaves battle right after it.</summary>
    public static bool HasKilledPlayer { get; set; }

    /// <summary>Shows the gauge of a boss or chest that was hit, whoever hit it, unless the gauge would close again because of the distance.</summary>
    public static void OnStruck(UnitController unit)
    {
        if (UnitManager.Instance?.PC is { } pc && Vector3.Distance(unit.p_Transform.Position, pc.p_Transform.Position) < FAR
            && UIManager.Instance is { } ui && !ui.IsOpenUI(eUI_TYPE.GuildWarHuntBoard)
            && ui.Get<BossHpUI>(eUI_TYPE.BossHp)?.GetUnitInstanceID != unit.p_UnitData.InstantID)
            GameManager.SetTarget(unit.p_UnitData.UnitMetaData.ExceptionType, unit.p_UnitData.InstantID);
    }

    // The timer is started here and not in OnEnabled: timers keep running while their object is inactive, so each activation would add another timer.
    protected override void OnCreated() => Every(CHECK_TIME, MeetBoss);

    /// <summary>
    /// Keeps the open gauge until its boss dies or is too far away, then opens the gauge of the nearest boss. The allowed distance is shorter for a boss that
    /// isn't in battle.
    /// </summary>
    static void MeetBoss()
    {
        if (UnitManager.Instance is not { PC: { } pc } units || UIManager.Instance is not { } ui || ui.IsHide(eUI_TYPE.InGameInfo)) return;
        // The board of the guild war hunt has its own gauge for the boss.
        if (ui.IsOpenUI(eUI_TYPE.GuildWarHuntBoard)) return;
        if (units.GetUnit(ui.Get<BossHpUI>(eUI_TYPE.BossHp)?.GetUnitInstanceID ?? 0) is { } shown)
        {
            // The gauge of a dead boss drains, announces the victory and then closes by itself.
            if (shown.p_UnitState.IsDead()) return;
            bool fights = shown is MonsterController { IsBattle: true };
            if (Vector3.Distance(shown.p_Transform.Position, pc.p_Transform.Position) > (fights ? FAR : PASSED) || (!fights && pc.IsBattle))
                ui.Close(eUI_TYPE.BossHp);
            return;
        }
        (int id, float least) = (0, NEAR);
        foreach (UnitController unit in units.Units)
        {
            if (unit.p_UnitData.UnitMetaData.UnitType != UnitType_e.Boss || unit.p_UnitState.IsDead()) continue;
            // While the player fights something else, a boss that isn't in battle gets no gauge.
            if (pc.IsBattle && unit is not MonsterController { IsBattle: true }) continue;
            float distance = Vector3.Distance(unit.p_Transform.Position, pc.p_Transform.Position);
            if (distance < least) (id, least) = (unit.p_UnitData.InstantID, distance);
        }
        if (id != 0) ui.Open<BossHpUI, BossHpUI.Param>(eUI_TYPE.BossHp, new(id));
        else if (ui.Get<BossHpUI>(eUI_TYPE.BossHp) is { GetUnitInstanceID: 0 }) ui.Close(eUI_TYPE.BossHp);
    }
}
