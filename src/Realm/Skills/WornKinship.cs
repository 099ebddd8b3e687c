using unionskill_meta;

namespace Ardo.Realm.Skills;

/// <summary>What a character has borrowed, one of each kind.</summary>
public sealed class WornKinship
{
    public Dictionary<EquipSlotType_e, int> Slots { get; set; } = [];
}
