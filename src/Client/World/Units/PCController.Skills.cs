/*
 * Turns attack commands into skills and reports their hits. A command only stores a function in
 * m_Wish; UpdateSkills runs it once the character is free to act, then chooses a target, informs
 * the server and starts the skill through p_UnitSkill. Strike takes one timeline event of a skill,
 * finds the units it meets, shows the hits locally and sends them to the server. Target choice and
 * hits both draw on Foes.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Net;
using action_meta;
using ardo_msg_skill;
using skill_meta;
using unit_meta;

namespace Ardo.World;

// What the player's character does with its weapon.
public sealed partial class PCController
{
    /// <summary>A command that comes a little early is kept for as long as this.</summary>
    const float PATIENCE = 0.4f;

    /// <summary>After this pause the first blow of the row comes again.</summary>
    const float ROW_ENDS = 1.2f;

    /// <summary>How much further than the weapon the character looks for somebody to turn to.</summary>
    const float LOOKS_FURTHER = 2;

    /// <summary>
    /// Holds one command at most; a newer one replaces it. Because it is a function, the blow
    /// counter and the cooldown change only when the command is carried out, not when it is given.
    /// </summary>
    Func<skill_data?>? m_Wish;
    float m_fWishTime, m_fSinceBlow;
    int m_nBlow;

    /// <summary>The next blow of the weapon's row.</summary>
    public void CommandNormalAttack() => Wish(() =>
    {
        if (m_fSinceBlow > ROW_ENDS) m_nBlow = 0;
        skill_data[] row = Skills(SkillType_e.Normal);
        // The counter runs past the end of the row and the remainder wraps it: three blows give 0,
        // 1, 2, 0. Active skills reset m_fSinceBlow too, so one in between keeps the row going.
        return row.Length == 0 ? null : row[m_nBlow++ % row.Length];
    });

    /// <summary>One of the weapon's skills, unless it still cools down.</summary>
    public void CommandActiveSkill(int index)
    {
        CoolTime times = DataManager.Instance.Access<CoolTime>();
        if (Skills(SkillType_e.Active).ElementAtOrDefault(index) is not { } skill || skill.LevelLimit > p_UnitData.Level || times.GetRemainTime(CoolTime.eTYPE.Skill, skill.Meta_id) > 0) return;
        Wish(() =>
        {
            // The cooldown begins only here, so a command that runs out of time costs nothing.
            times.Set(CoolTime.eTYPE.Skill, skill.Meta_id, skill.CoolTime);
            return skill;
        });
    }

    /// <summary>Reports whom a blow meets, and shows it at once.</summary>
    public void Strike(skill_data skill, timeline_event blow, int index)
    {
        // The array fixes the result, so that the effects and the report cover the same units.
        UnitController[] met = [.. Foes().Where(unit => HitShapes.Meets(blow, p_Transform, unit))];
        if (met.Length == 0) return;
        foreach (UnitController unit in met) LogicManager.OnHit(this, unit, Towards(unit), blow.Attacked_state, blow.Hit_attribute_type, (float)blow.Push_distance);
        // The table holds milliseconds and AttackerPause takes seconds: 80 becomes 0.08.
        p_UnitAnimation.AttackerPause((float)blow.Hit_pause_time / 1000);
        NetworkManager.Instance?.cn_skill_hit(p_UnitData.InstantID, skill.Meta_id, index, [.. met.Select(unit => Report(unit, blow))]);
    }

    void UpdateSkills()
    {
        m_fWishTime -= Clock.Delta;
        m_fSinceBlow += Clock.Delta;
        if (m_Wish is null || m_fWishTime < 0 || p_UnitState.IsDead()) return;
        // During a skill, only IsSkillLink lets the next one in. A refusal keeps the wish, so
        // later calls try again until its time is up.
        if (!p_UnitState.IsMoveAble() && !(p_UnitState.CurrentState == UnitState.eSTATE.Skill && p_UnitSkill.IsSkillLink)) return;
        skill_data? skill = m_Wish();
        m_Wish = null;
        if (skill is null) return;
        // With an AttackDistance of 2.5 the limit is 4.5: a foe of radius 1 whose centre is 5 away
        // counts as 4 and qualifies. Without a foe in reach the result is null, and the character
        // strikes straight ahead.
        UnitController? target = Foes().Where(unit => Distance(unit) < skill.AttackDistance + LOOKS_FURTHER).MinBy(Distance);
        Vector3 direction = target is null ? Vector3.Transform(Vector3.UnitZ, Space.Euler(0, Yaw, 0)) : Towards(target), here = p_Transform.Position;
        // A move delay of 0 lets canSendMovePacket pass the next move at once, which the server
        // needs after the stop sent below.
        m_fSinceBlow = m_fMoveDelay = 0;
        NetworkManager.Instance?.cn_zone_stop_unit(p_UnitData.InstantID, here, Yaw);
        NetworkManager.Instance?.cn_skill_shot(skill.Meta_id, target?.p_UnitData.InstantID ?? 0, direction, here, here);
        p_UnitSkill.Excute(skill, direction);
    }

    void Wish(Func<skill_data?> skill) => (m_Wish, m_fWishTime) = (skill, PATIENCE);

    /// <summary>
    /// The order of the table decides both the row of blows and the index of an active skill.
    /// Without character data the result is empty.
    /// </summary>
    skill_data[] Skills(SkillType_e type) =>
        [.. MetaTable.Instance.GetContainerIter<skill_data>().Select(row => row.Value).Where(row => row.SkillType == type && row.Weapon_type != 0 && row.Weapon_type == p_UnitData.CharacterMetaData?.Weapon_type1)];

    IEnumerable<UnitController> Foes() =>
        (UnitManager.Instance?.Units ?? []).Where(unit => unit.p_UnitData.UnitMetaData.UnitType is UnitType_e.Monster or UnitType_e.Boss && !unit.p_UnitState.IsDead() && p_UnitData.IsEnemy(unit.p_UnitData));

    /// <summary>
    /// Measured to the edge of the unit, so it is negative when the character stands inside its
    /// radius.
    /// </summary>
    float Distance(UnitController unit) => Vector3.Distance(unit.p_Transform.Position, p_Transform.Position) - (float)unit.p_UnitData.UnitMetaData.Radius;

    Vector3 Towards(UnitController unit) => Space.Unit((unit.p_Transform.Position - p_Transform.Position) with { Y = 0 });

    HitInfo Report(UnitController unit, timeline_event blow)
    {
        (Vector3 place, Vector3 way) = (unit.p_Transform.Position, Towards(unit));
        return new()
        {
            DefenderInstantId = unit.p_UnitData.InstantID, HitAnimation = blow.Attacked_state,
            DestPosition_x = place.X, DestPosition_y = place.Y, DestPosition_z = place.Z,
            HitPosition_x = place.X, HitPosition_y = place.Y, HitPosition_z = place.Z, HitDirection_x = way.X, HitDirection_z = way.Z,
        };
    }
}
