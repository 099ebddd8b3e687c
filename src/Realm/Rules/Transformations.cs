using Ardo.Wire;
using mobileunit_meta;
using skill_meta;
using unit_meta;

namespace Ardo.Realm.Rules;

/// <summary>Characters can be transformed into another unit for a while, and then use the skills of that unit.</summary>
static class Transformations
{
    /// <summary>Returns the ID of the unit into which the character is transformed; 0 for none.</summary>
    public static int Of(Avatar avatar) => avatar.Variables.GetValueOrDefault(SyncVar.UNIT_META_ID_DISPLAY);

    public static IEnumerable<int> SkillsOf(int unit, GameData data) =>
        data.Find<mobileunit_data>(data.Find<unit_data>(unit)?.Mobileunit_meta_id ?? 0)?.AiBossSkillGroups is [var group, ..]
            ? new[] { group.Skill_meta_id01, group.Skill_meta_id02, group.Skill_meta_id03 }.Where(id => id > 0)
            : [];

    /// <summary>Whether only transformed characters can use the skill.</summary>
    public static bool IsTransformationSkill(skill_data skill) => skill.SkillType is >= SkillType_e.AI_Assult and <= SkillType_e.AI_Move;
}
