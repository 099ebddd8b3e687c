using skill_meta;

namespace Ardo.Realm.World;

/// <summary>Additional damage for attacks from behind, and for combinations of skills.</summary>
static class DamageBonuses
{
    const double FromBehind = 1.2, Finish = 1.25, BackAngle = 120;

    /// <summary>Weapons that do more damage from behind.</summary>
    static readonly WeaponType_e[] s_sly = [WeaponType_e.Dagger];

    public static double FactorOf(Unit foe, Avatar by, skill_data skill) =>
        (s_sly.Contains(skill.Weapon_type) && IsBehind(by.Position, foe.Position) ? FromBehind : 1) * (Finishes(skill, foe, by) ? Finish : 1);

    public static bool IsBehind(Position position, Position of) => Math.Abs(Math.IEEERemainder(of.AngleTo(position) - of.Angle, 360)) > BackAngle;

    /// <summary>
    /// Whether the hit completes a combination. For this, the third active skill of a weapon has to hit a target with a debuff from the first active skill of
    /// the same weapon. Advanced skills count as the skills that they have replaced.
    /// </summary>
    static bool Finishes(skill_data skill, Unit foe, Avatar by)
    {
        if (skill.SkillType != SkillType_e.Active || !foe.Buffs.Exists(buff => buff.Skill?.Weapon_type == skill.Weapon_type))
            return false;
        GameData data = by.Zone.Data;
        List<int> row = [.. data.Rows<skill_data>().Values.Where(s => s.SkillType == SkillType_e.Active && s.Weapon_type == skill.Weapon_type)
            .Select(s => s.Meta_id).Order()];
        return row.Count > 2 && row[2] == Skills.AdvancedJobs.NormalOf(skill.Meta_id, by.Character, data)
            && foe.Buffs.Exists(buff => buff is { Skill: { } first, By: Avatar caster }
                && row[0] == Skills.AdvancedJobs.NormalOf(first.Meta_id, caster.Character, data));
    }
}
