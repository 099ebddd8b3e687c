using Ardo.Combat;
using Ardo.Data;
using Ardo.Ui;
using ardo_msg_area;
using unit_meta;

namespace Ardo.World;

/// <summary>Leads whoever can fight.</summary>
public class MonsterController : NPCController
{
    /// <summary>From this width on, in metres from its middle, nobody runs through a foe.</summary>
    const float GREAT = 1;

    UnitController? m_AttackTarget;

    /// <summary>Whom it fights.</summary>
    public UnitController? AttackTarget => m_AttackTarget.Live();

    public override bool IsBattle => AttackTarget is not null;

    public override bool IsObstacle => p_UnitData.UnitMetaData.Radius >= GREAT;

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

    /// <summary>Its shield has given way.</summary>
    public void OnShieldBroken() => UIManager.Instance?.Get<UnitDamageUI>(eUI_TYPE.Damage)?.OnShieldBroken(HitDetection.PointOn(this, p_Transform.Position));

    /// <summary>In a dungeon time itself stops at the death of the boss.</summary>
    public override void OnDead()
    {
        if (p_UnitData.UnitMetaData is { UnitType: UnitType_e.Boss, ExceptionType: 0 } && DataManager.Instance.Access<Data.World>().IsDungeon)
            StartRoutine(coSlowMotion());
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
            // The boss may leave the world before time runs as usual again.
            Clock.Scale = 1;
        }
    }
}
