using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using Ardo.World;
using item_meta;
using pet_meta;

namespace Ardo.Companions;

/// <summary>The player's pets, their investigations, and their exchanges with the pets of other players.</summary>
public sealed partial class PetManager : AutoSingletonMB<PetManager>, IWindowGuard
{
    int m_nCurrentPetBuffId;

    /// <summary>Whether the player has room for another pet.</summary>
    public static bool IsAcquirePet => GetPetCount() < ConfigManager.Instance.config.inventory.max_inventory_pet;

    static ConfigManager.Pet Rules => ConfigManager.Instance.config.pet;

    /// <summary>Item id of the equipped pet; 0 for none.</summary>
    public static long OwnPetDbId => DataManager.Instance.Player?.GetData64(Wire.SyncVar.PC_PET_ITEM_DB_ID1) ?? 0;

    public static int GetPetCount() =>
        new[] { ItemType_e.PetCat, ItemType_e.PetBaby, ItemType_e.PetDog }.Sum(type => ItemManager.GetElementByType(type).Sum(pet => pet.Count));

    /// <summary>Returns the table row of a pet; null for other items.</summary>
    public static pet_data? RowOf(item_data? item) =>
        item?.Item_type is ItemType_e.PetDog or ItemType_e.PetCat ? MetaTable.Instance.Get<pet_data>(item.Extra_value) : null;

    /// <summary>Returns how many units of a toy the player needs to let his pet play once.</summary>
    public static int GetNeedPetPlayItem(int nItemMetaId) => ToyOf(nItemMetaId)?.play_need_item_count ?? 0;

    /// <summary>Shows the name and description of the buff that a toy is likely to give.</summary>
    public static void SetPetPlayItem(int nItemMetaId, Label? lbName, Label? lbDesc)
    {
        if (ToyOf(nItemMetaId) is not { } toy) return;
        lbName?.Text = LocalizeText.Translation(toy.expected_buff);
        lbDesc?.Text = LocalizeText.Translation(toy.expected_buff_desc);
    }

    /// <summary>Returns the id of the active buff from playing with a pet; 0 for none.</summary>
    public int GetPetBuffId()
    {
        if (UnitManager.Instance?.PC?.p_UnitData.p_BuffInfo is not { } buffs) return 0;
        if (m_nCurrentPetBuffId == 0) m_nCurrentPetBuffId = Rules.pet_buff.Find(buff => buffs.Get(buff.buff_meta_id) is not null)?.buff_meta_id ?? 0;
        else if (buffs.Get(m_nCurrentPetBuffId) is null) m_nCurrentPetBuffId = 0;
        return m_nCurrentPetBuffId;
    }

    /// <summary>Ends a running exchange with another player when the player leaves the zone or the game.</summary>
    public void Release()
    {
        StopRoutines();
        EndExchange();
    }

    protected override void OnDestroyed() => Release();

    static ConfigManager.PetPlayItem? ToyOf(int nItemMetaId) => Rules.pet_play_item.Find(toy => toy.item_meta_id == nItemMetaId);
}
