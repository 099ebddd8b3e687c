using skill_meta;

namespace Ardo.World;

/// <summary>The skill that the unit carries out now.</summary>
public sealed class UnitSkill : UnitComponet
{
    /// <summary>None between skills.</summary>
    public skill_data? SkillMetaData { get; private set; }

    /// <summary>The next blow's number within the skill; hits are reported by it.</summary>
    public int TimeLineIndex { get; set; }

    /// <summary>The next blow of a row may follow by now.</summary>
    public bool IsSkillLink => SkillMetaData is { } row && m_Owner?.p_UnitAnimation.Frame >= row.LinkRate;

    /// <summary>The unit may walk on by now.</summary>
    public bool IsMoveLink => SkillMetaData is { } row && m_Owner?.p_UnitAnimation.Frame >= row.Move_link_rate;

    public override void Release()
    {
        StopSkill();
        base.Release();
    }

    /// <summary>Begins a skill in a direction; none keeps the present one.</summary>
    public void Excute(skill_data row, Vector3 direction)
    {
        if (m_Owner is not { } unit || !unit.p_UnitState.IsChange(UnitState.eSTATE.Skill)) return;
        (SkillMetaData, TimeLineIndex) = (row, 0);
        unit.p_UnitAgent.MoveStop();
        unit.LookAt(direction);
        unit.p_UnitState.PlaySkill(row.Shot_start);
    }

    public void StopSkill() => (SkillMetaData, TimeLineIndex) = (null, 0);
}
