using Ardo.Items;
using ardo_msg_inventory;
using item_meta;

namespace Ardo.World;

// The character's equipment, and the part of the equipment that is visible.
public sealed partial class UnitData
{
    const int MAIN_WEAPON = (int)EquipSlot_e.Weapon1, SECOND_WEAPON = (int)EquipSlot_e.Weapon2;

    costume_equip_Info? m_costumeInfo;

    public List<Equip_Item_Info2> EquipItemInfoList2 { get; set; } = [];

    /// <summary>Items that are visible at positions without equipment.</summary>
    public List<int> DefaultEquipItems { get; set; } = [];

    public CostumeEquipInfo m_EquipCostume { get; set; } = new();

    /// <summary>Sets the equipment of the player's character.</summary>
    public void EquipSet(List<Equip_Item_Info2> listEquip)
    {
        EquipItemInfoList2 = listEquip;
        RefreshOutfit();
    }

    /// <summary>Sets the costumes of the player's character. Shows the button for sitting down if there is a chair among them.</summary>
    public void SetCostumeEquipInfo(costume_equip_Info? costumeInfo)
    {
        m_costumeInfo = costumeInfo;
        RefreshOutfit();
        InventoryManager.Instance.SetEquippedCostume(costumeInfo);
        MessageSender.Instance.GameEnableChair(costumeInfo?.Costume_equips?.ContainsKey((int)costume_equip_index_e.COSTUME_CHAIR_INDEX) == true);
    }

    /// <summary>Puts costumes and equipment on the model. A transformed character wears none.</summary>
    public void setParts(CostumeEquipInfo costume)
    {
        if (m_Owner?.p_UnitParts is not { } parts || CharacterMetaData is not { } row || IsTransform) return;
        Appearance.OnSetParts(parts, EquipItemInfoList2, costume, row.Sex, row.Meta_id, bUseSystemCostume: true, bViewChair: false);
    }

    /// <summary>Swaps the two weapons.</summary>
    public void setSwap()
    {
        foreach (Equip_Item_Info2 worn in EquipItemInfoList2)
            worn.Index = worn.Index switch { MAIN_WEAPON => SECOND_WEAPON, SECOND_WEAPON => MAIN_WEAPON, var other => other };
        if (m_EquipCostume is { m_equip_weapon2: not 0 } seen) (seen.m_equip_weapon, seen.m_equip_weapon2) = (seen.m_equip_weapon2, seen.m_equip_weapon);
    }

    void RefreshOutfit() =>
        m_EquipCostume = CostumeEquipInfo.GetCostumeEquipInfo(m_costumeInfo, CharacterMetaData?.Meta_id ?? 0, EquipItemInfoList2,
            DefaultEquipItems, bMyCharacter: true);
}
