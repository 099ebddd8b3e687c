using unionskill_meta;

namespace Ardo.Realm.Skills;

/// <summary>The union skills that a character uses, one in each slot. Which ones can be used depends on the account's <see cref="UnionSkillState"/>.</summary>
[StoredAs("WornKinship")]
public sealed class EquippedUnionSkills
{
    public Dictionary<EquipSlotType_e, int> Slots { get; set; } = [];
}
