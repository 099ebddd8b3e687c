using Ardo.Combat;
using Ardo.Data;
using unit_meta;

namespace Ardo.World;

/// <summary>Leads whoever can fight.</summary>
public class MonsterController : NPCController
{
    UnitController? m_AttackTarget;

    /// <summary>Whom it fights.</summary>
    public UnitController? AttackTarget => m_AttackTarget.Live();

    public override bool IsBattle => AttackTarget is not null;

    public void setTarget(int nInstantId)
    {
        m_AttackTarget = UnitManager.Instance?.GetUnit(nInstantId);
        MessageSender.Instance.GameChangeBossAttackTarget(m_AttackTarget);
    }

    /// <summary>In a dungeon time itself stops at the death of the boss.</summary>
    public override void OnDead()
    {
        if (p_UnitData.UnitMetaData is { UnitType: UnitType_e.Boss, ExceptionType: 0 } && DataManager.Instance.Access<Data.World>().IsDungeon) StartRoutine(coSlowMotion());
    }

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
