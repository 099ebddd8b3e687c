using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_area;
using unit_meta;

namespace Ardo.World;

/// <summary>Controls a unit that can fight.</summary>
public class MonsterController : NPCController
{
    /// <summary>From this radius on, in metres, characters can't walk through an enemy.</summary>
    const float BLOCKING_RADIUS = 1;

    /// <summary>
    /// Seconds until a dead boss of a dungeon, lying on the ground, starts to dissolve, and the part that dissolves per second. Even in slow motion, this has
    /// to end before the server removes the body.
    /// </summary>
    const float FALLS = 1.8f, DISSOLVE_SPEED = 1;

    UnitController? m_AttackTarget;

    /// <summary>The unit that this unit attacks; null for none.</summary>
    public UnitController? AttackTarget => m_AttackTarget.Live();

    /// <summary>Whether the player has been warned that this boss is near.</summary>
    public bool IsAnnounced { get; set; }

    public override bool IsBattle => AttackTarget is not null;

    public override bool IsObstacle => p_UnitData.UnitMetaData.Radius >= BLOCKING_RADIUS;

    public override void Initialize(fade_in_info info)
    {
        base.Initialize(info);
        if (DataManager.Instance.Access<Data.World>().IsDungeon && IsBossOfStep()) MessageSender.Instance.DungeonTargetSpawn(p_UnitData.InstantID);
    }

    public void setTarget(int nInstantId)
    {
        m_AttackTarget = UnitManager.Instance?.GetUnit(nInstantId);
        MessageSender.Instance.GameChangeBossAttackTarget(m_AttackTarget);
    }

    /// <summary>Changes the model. A dead monster keeps the one that it has, since it wouldn't get another.</summary>
    public override void changeTransform()
    {
        if (GetControllerType() == eControllerType.PLAYER || !p_UnitState.IsDead()) base.changeTransform();
    }

    /// <summary>Shows that the unit's shield is broken.</summary>
    public void OnShieldBroken() => UIManager.Instance?.Get<UnitDamageUI>(eUI_TYPE.Damage)?.OnShieldBroken(HitDetection.PointOn(this, p_Transform.Position));

    /// <summary>Shows the death of a dungeon's boss in slow motion.</summary>
    public override void OnDead()
    {
        if (p_UnitData.UnitMetaData is not { UnitType: UnitType_e.Boss } row || !DataManager.Instance.Access<Data.World>().IsDungeon) return;
        if (row.ExceptionType == 0) StartRoutine(coSlowMotion());
        p_UnitRender.Dissolve(FALLS, DISSOLVE_SPEED);
    }

    bool IsBossOfStep() =>
        DataManager.Instance.Access<Dungeon>().DungeonStepMeta?.Boss_step_list?.Exists(boss => boss.Boss_meta_id == p_UnitData.UnitMetaData.Meta_id) == true;

    static IEnumerator coSlowMotion()
    {
        try
        {
            for (Clock.Scale = 0; Clock.Scale < 1; Clock.Scale = Math.Min(1, Clock.Scale + (BattleSetting.Instance?.DeadTimeScale ?? 1))) yield return null;
        }
        finally
        {
            // Restores the normal speed even if the boss is removed before the slow motion has ended.
            Clock.Scale = 1;
        }
    }
}
