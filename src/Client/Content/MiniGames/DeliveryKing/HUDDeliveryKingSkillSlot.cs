/*
 * Finds the skill through the pet: the unit's pet id leads to the pet row, its linked item tells
 * dog from cat, and that selects the skill row to show.
 */
using Ardo.Data;
using Ardo.Wire;
using item_meta;
using pet_meta;
using skill_meta;

namespace Ardo.Content;

/// <summary>The slot for the skill of the player's pet. Dogs and cats have different skills.</summary>
public sealed class HUDDeliveryKingSkillSlot : HUDMiniGameSkillSlot
{
    const int DOG = 11900001, CAT = 11900002;

    public override void Initialize()
    {
        base.Initialize();
        Show(GetSkillMeta(), strSwapEffect: null);
    }

    /// <summary>
    /// Without a player, a pet or a matching item type the result is null, which Initialize passes
    /// on to Show.
    /// </summary>
    protected override skill_data? GetSkillMeta()
    {
        pet_data? pet = MetaTable.Instance.Get<pet_data>(Pc?.p_UnitData[SyncVar.PC_PET_META_ID] ?? 0);
        return MetaTable.Instance.Get<item_data>(pet?.Item_meta_link ?? 0)?.Item_type switch
        {
            ItemType_e.PetDog => MetaTable.Instance.Get<skill_data>(DOG),
            ItemType_e.PetCat => MetaTable.Instance.Get<skill_data>(CAT),
            _ => null,
        };
    }
}
