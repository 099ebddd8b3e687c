using Ardo.Wire;
using mobileunit_meta;
using skill_meta;
using unit_meta;

namespace Ardo.Realm.Rules;

/// <summary>Somebody may be seen as another unit for a while, and can do then what that one can.</summary>
static class Transformations
{
    /// <summary>What somebody is seen as; 0 for himself.</summary>
    public static int Of(Avatar avatar) => avatar.Variables.GetValueOrDefault(SyncVar.UNIT_META_ID_DISPLAY);

    public static IEnumerable<int> SkillsOf(int unit, GameData data) =>
        data.Find<mobileunit_data>(data.Find<unit_data>(unit)?.Mobileunit_meta_id ?? 0)?.AiBossSkillGroups is [var group, ..]
            ? new[] { group.Skill_meta_id01, group.Skill_meta_id02, group.Skill_meta_id03 }.Where(id => id > 0)
            : [];

    /// <summary>No class has it.</summary>
    public static bool IsTransformationSkill(skill_data skill) => skill.SkillType is >= SkillType_e.AI_Assult and <= SkillType_e.AI_Move;
}
