using unionskill_meta;

namespace Ardo.Realm.Skills;

/// <summary>The union skills that a character uses, one in each slot. The other characters of the account have unlocked them.</summary>
[StoredAs("WornKinship")]
public sealed class EquippedUnionSkills
{
    public Dictionary<EquipSlotType_e, int> Slots { get; set; } = [];
}
