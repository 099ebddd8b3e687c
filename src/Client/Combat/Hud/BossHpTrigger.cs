using Ardo.Ui;
using Ardo.World;
using unit_meta;

namespace Ardo.Combat;

/// <summary>Shows whoever comes near a boss how strong it is, and no longer after running away.</summary>
public sealed class BossHpTrigger : Component
{
    const float CHECK_TIME = 0.5f, NEAR = 24, PASSED = 30, FAR = 40;

    /// <summary>The boss whose gauge shows has somebody before it.</summary>
    public static bool IsFighting => UIManager.Instance?.Get<BossHpUI>(eUI_TYPE.BossHp) is { } gauge
        && UnitManager.Instance?.GetUnit(gauge.GetUnitInstanceID) is MonsterController { IsBattle: true };

    /// <summary>The player's character fell before a boss, who turns away from him at once.</summary>
    public static bool HasKilledPlayer { get; set; }

    // Once only: a timer runs on while its object is switched off.
    protected override void OnCreated() => Every(CHECK_TIME, MeetBoss);

    /// <summary>What has the gauge keeps it until it falls or is left behind, sooner by whoever doesn't fight it; then comes the nearest boss.</summary>
    static void MeetBoss()
    {
        if (UnitManager.Instance is not { PC: { } pc } units || UIManager.Instance is not { } ui || ui.IsHide(eUI_TYPE.InGameInfo)) return;
        // Over the hunt by night the boss has a gauge already.
        if (ui.IsOpenUI(eUI_TYPE.GuildWarHuntBoard)) return;
        if (units.GetUnit(ui.Get<BossHpUI>(eUI_TYPE.BossHp)?.GetUnitInstanceID ?? 0) is { } shown)
        {
            bool fights = shown is MonsterController { IsBattle: true };
            if (Vector3.Distance(shown.p_Transform.Position, pc.p_Transform.Position) > (fights ? FAR : PASSED) || (!fights && pc.IsBattle))
                ui.Close(eUI_TYPE.BossHp);
            return;
        }
        (int id, float least) = (0, NEAR);
        foreach (UnitController unit in units.Units)
        {
            if (unit.p_UnitData.UnitMetaData.UnitType != UnitType_e.Boss || unit.p_UnitState.IsDead()) continue;
            // Whoever fights others near him doesn't look at one who sits in peace.
            if (pc.IsBattle && unit is not MonsterController { IsBattle: true }) continue;
            float distance = Vector3.Distance(unit.p_Transform.Position, pc.p_Transform.Position);
            if (distance < least) (id, least) = (unit.p_UnitData.InstantID, distance);
        }
        if (id != 0) ui.Open<BossHpUI, BossHpUI.Param>(eUI_TYPE.BossHp, new(id));
        else if (ui.Get<BossHpUI>(eUI_TYPE.BossHp) is { GetUnitInstanceID: 0 }) ui.Close(eUI_TYPE.BossHp);
    }
}
