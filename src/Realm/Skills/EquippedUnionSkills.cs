using unionskill_meta;

namespace Ardo.Realm.Skills;

/// <summary>What a character has borrowed, one of each kind.</summary>
[StoredAs("WornKinship")]
public sealed class EquippedUnionSkills
{
    public Dictionary<EquipSlotType_e, int> Slots { get; set; } = [];
}
