using System.Text.Json.Serialization;
using skill_meta;

namespace Ardo.Realm.Skills;

/// <summary>From which level the slots open, kind by kind: active, linked, great, of the role, and its passive ones.</summary>
public sealed record SkillSlotLevels
{
    private static readonly SkillType_e[] s_order = [SkillType_e.Active, SkillType_e.RelateActive, SkillType_e.Special, SkillType_e.RoleGeneral, SkillType_e.RolePassive];

    [JsonPropertyName("list")]
    public List<Entry> All { get; init; } = [];

    public int Of(SkillType_e kind, int slot)
    {
        int before = s_order.TakeWhile(other => other != kind).Sum(other => SkillSlots.Of(other).Last - SkillSlots.Of(other).First + 1);
        return All.ElementAtOrDefault(before + slot - SkillSlots.Of(kind).First)?.Level ?? 0;
    }

    public sealed record Entry([property: JsonPropertyName("openLevel")] int Level);
}
