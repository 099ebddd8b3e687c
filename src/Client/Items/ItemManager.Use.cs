using ardo_msg_inventory;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using item_meta;
using result_code;

namespace Ardo.Items;

// Equipping and using items. Equip requests contain the complete equipment, so that the client's and the server's data can't differ.
public sealed partial class ItemManager
{
    const int NOTICE = 20106;
    const int STRONGER_AT_WORK = 57347, BAG_FULL = 22548, MAIN_WEAPON_STAYS = 22539, COOLING_DOWN = 20178, LOCKED_KEEPS = 78089,
        TOO_YOUNG = 4023;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    /// <summary>Equips an item in its slot. If several slots fit, the weakest worn item is replaced.</summary>
    public void EquipItem(Item.Element element) => EquipItem(SlotOf(element), element.DbId);

    /// <summary>
    /// Equips an item with the socket item of the replaced one. If the replaced item has a higher reinforcement level, the player is asked whether to transfer
    /// it.
    /// </summary>
    public void EquipItemWithSuccession(Item.Element element, eUI_TYPE eUITYPE)
    {
        int slot = SlotOf(element);
        if (GetElement(Worn.GetItem(slot), out Item.Element worn) && Succession.WouldGainLevels(worn, element) && !IsEquippedUnasked(worn, element))
            UIManager.Instance?.Open<EquipAutoUI_Hud, EquipAutoUI_Hud.Param>(eUI_TYPE.EquipAuto_Hud, new(worn.DbId, element.DbId, eUITYPE));
        else
        {
            if (worn.Lock && Succession.HasLowerLevel(worn, element))
                InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(LOCKED_KEEPS, worn.Name, worn.ReinforceLevel));
            ManuallyEquipped.Note(element.DbId, eUITYPE);
            EquipItem(slot, element.DbId, bChangeSocket: true);
        }
    }

    /// <summary>
    /// Whether the item is equipped without a question about the reinforcement level, because the player is idle and the item is stronger even without that
    /// level. The player can still transfer the level later.
    /// </summary>
    static bool IsEquippedUnasked(Item.Element worn, Item.Element wanted) => IdleWindowCloser.SecondsAway > IdleWindowCloser.LEFT_TIME
        && Succession.PowerOf(worn, wanted, passOn: false) > worn.GetTotalCombatPower();

    /// <summary>Returns the slot for an item; for weapons, the first slot if the type is that of the main weapon.</summary>
    public static int SlotOf(Item.Element element) => element.Meta.Equip_type != EquipType_e.Weapon ? GetSlotIndex(element.Meta.Equip_type)
        : IsMainWepon(element.DbId) ? (int)EquipSlot_e.Weapon1 : (int)EquipSlot_e.Weapon2;

    /// <summary>Unequips an item if the inventory has a free slot. The main weapon can only be replaced.</summary>
    public void UnEquipItem(Item.Element element)
    {
        int slot = InventoryManager.GetTargetEquippedKey(element.DbId, Worn.IeDicEquipDbIDs);
        if (slot == (int)EquipSlot_e.Weapon1) MsgBoxUI.Show(LocalizeText.Translation(NOTICE), LocalizeText.Translation(MAIN_WEAPON_STAYS));
        else if (slot > 0 && CheckInvenCount()) EquipItem(slot, 0);
    }

    /// <summary>Requests to equip an item in a slot; 0 empties the slot.</summary>
    public void EquipItem(int nIndex, long lItemDbID, bool bChangeSocket = false, bool bRelocate = false)
    {
        if (nIndex < 0) return;
        equipInfos wanted = Worn.GetClones();
        wanted.Item_db_ids[nIndex] = lItemDbID;
        NetworkManager.Instance?.cq_items_equip2(wanted, bChangeSocket, bRelocate);
    }

    /// <summary>Applies the equipment that the server has sent.</summary>
    public void SetEquipInfo2(equipInfos equipinfos)
    {
        (long, long) before = (Worn.GetWeapon(1), Worn.GetWeapon(2));
        Worn.SetItem(equipinfos);
        Worn.MakeSkillPlateInfo();
        if (before != (Worn.GetWeapon(1), Worn.GetWeapon(2))) MessageSender.Instance.GameValidateSkillSlot(0, false);
    }

    /// <summary>Returns the slot for a new item of this type.</summary>
    public static int GetSlotIndex(EquipType_e eType) => InventoryManager.GetChangeableEquipSlot(eType, Worn.IeDicEquipDbIDs);

    /// <summary>Whether the weapon is of the same type as the main weapon.</summary>
    public static bool IsMainWepon(long weaponDbID) =>
        GetWeaponDataFromDbID(Worn.GetWeapon(1)) is { } main && GetWeaponDataFromDbID(weaponDbID)?.Weapon_type == main.Weapon_type;

    /// <summary>Whether the inventory has a free slot; otherwise the player gets a message.</summary>
    public static bool CheckInvenCount()
    {
        if (InventoryManager.Instance.CheckReleaseInvenCount()) return true;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BAG_FULL));
        return false;
    }

    public static void UseItem(Item.Element element)
    {
        if (element.AbilityMeta.Extra_type == Extra_Type_e.Zone_meta_id) AutoPlayManager.Instance.BeginTravel();
        NetworkManager.Instance?.cq_item_use(element.DbId, element.MetaId);
    }

    /// <summary>Opens several boxes at once, limited by their number and by the free inventory slots.</summary>
    public static void MultiUseItem(Item.Element element, int nCount)
    {
        int room = InventoryManager.Instance.GetRemainInventoryCount();
        int count = GetElement(element.DbId, out Item.Element now) ? Math.Min(Math.Min(nCount, room), now.Count) : 0;
        if (count > 0) NetworkManager.Instance?.cq_randombox_item_open(element.DbId, count);
        else if (now.IsValid) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation((int)ResultCode_e.ITEM_FULL_MESSAGE));
    }

    /// <summary>Returns the quick slot of a potion; -1 for other items.</summary>
    public static int ToUseIndex(item_data itemMeta) => itemMeta.Equip_type switch
    {
        EquipType_e.PotionRecovery => 0,
        EquipType_e.PotionStatus => 1,
        EquipType_e.PotionEtc => 2,
        _ => -1,
    };

    /// <summary>Whether the potion is in its quick slot.</summary>
    public static bool CheckRegisteredUse(Item.Element element) =>
        DataManager.Instance.Access<QuickSlot>().GetItem(ToUseIndex(element.AbilityMeta)) is { IsValid: true } slot
        && slot.MetaId == element.MetaId && slot.Grade == element.Grade;

    /// <summary>
    /// Requests to put a potion into its quick slot, from which the server uses it automatically; <paramref name="nMetaId"/> 0 empties the slot.
    /// </summary>
    public static void RegisterPotion(Item.Element element, int nMetaId)
    {
        int slot = ToUseIndex(element.AbilityMeta);
        if (slot < 0 || (nMetaId != 0 && !HasLevel(element))) return;
        NetworkManager.Instance?.cq_autoconsume_regist(slot, nMetaId, element.Grade, element.AbilityMeta.Equip_type);
    }

    /// <summary>Whether potions of this type are ready; during their cool-down the player gets a message with the remaining time.</summary>
    public static bool CheckPotion(Item.Element element)
    {
        float left = DataManager.Instance.Access<CoolTime>().GetRemainTime(CoolTime.eTYPE.Item, ToUseIndex(element.AbilityMeta));
        if (left > 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(COOLING_DOWN, Math.Max(1, (int)(left * 0.001f))));
        return left <= 0;
    }

    /// <summary>Whether a buff is active that belongs to the same group as the item's buff and is at least as strong.</summary>
    static bool IsOutdone(Item.Element element) =>
        MetaTable.Instance.Get<buff_meta.buff_data>(PotionRules.BuffOf(element.AbilityMeta)) is { Group: not 0, Level_data_list: [var level, ..] } buff
        && World.UnitManager.Instance?.PC?.p_UnitData.p_BuffInfo.p_dicBuffData.Values.Any(held =>
            MetaTable.Instance.Get<buff_meta.buff_data>(held.buffInfo2.Buff_meta_id)?.Group == buff.Group && held.buffInfo2.Buff_level >= level.Level) == true;

    public static void UsePotion(Item.Element element)
    {
        if (!HasLevel(element) || (element.AbilityMeta.Equip_type == EquipType_e.PotionStatus && PotionRules.BuffOf(element.AbilityMeta) == 0)) return;
        if (IsOutdone(element))
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(STRONGER_AT_WORK));
            return;
        }
        int slot = ToUseIndex(element.AbilityMeta);
        DataManager.Instance.Access<CoolTime>().Set(CoolTime.eTYPE.Item, slot, element.AbilityMeta.ConsumeCooltime);
        MessageSender.Instance.GameRefreshItemSlot(slot);
        UseItem(element);
    }

    /// <summary>Ends the potion's cool-down after the server has refused the potion because of full health.</summary>
    public static void KeepPotion()
    {
        DataManager.Instance.Access<CoolTime>().End(CoolTime.eTYPE.Item, 0);
        MessageSender.Instance.GameRefreshItemSlot(0);
    }

    /// <summary>Applies the content of a quick slot. Only the slot for health potions is stored.</summary>
    public void RegisterQuickSlot(int nSlotIndex, Equip_Item_Info netInfo)
    {
        if (nSlotIndex != 0) return;
        DataManager.Instance.Access<QuickSlot>().SetItem(0, netInfo);
        foreach (eUI_TYPE window in (ReadOnlySpan<eUI_TYPE>)[eUI_TYPE.Inventory, eUI_TYPE.ItemDetail_Renewal])
            if (UIManager.Instance?.IsOpenUI(window) == true) UIManager.Instance.Refresh(window);
        MessageSender.Instance.GameSetItemSlot(0, false, false);
    }

    static bool HasLevel(Item.Element element)
    {
        if (DataManager.Instance.Player?.Level >= element.AbilityMeta.Use_limit_level) return true;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(TOO_YOUNG));
        return false;
    }
}
