using Ardo.Auto;
using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using ardo_msg;
using item_meta;

namespace Ardo.Items;

/// <summary>Shows new items on the screen. Items that are better than the worn ones can be equipped there.</summary>
public sealed class InGameAutoEquip : Component
{
    const int m_nMaxQueueCount = 2;
    const float AUTO_SECONDS = 0.5f;

    /// <summary>
    /// <c>LOWER</c> and <c>UPPER</c> are the upper edges of the two cards in pixels. <c>ABOVE</c> and <c>ASIDE</c> are the pixels by which cards move up or to
    /// the side, so that the quest or party list stays readable. <c>LOOK</c> is the number of seconds between two checks.
    /// </summary>
    const float LOWER = 40, UPPER = 124, ABOVE = 84, ASIDE = -302, LOOK = 0.25f;

    /// <summary>The two cards, each for one new item.</summary>
    public List<ItemAcquireNotifyElement> m_slots = [];

    readonly Queue<(long Id, int Count, bool IsNew, bool IsPets)> m_waitItemQueue = new();

    /// <summary>
    /// Equipment that was still on offer when the screen was destroyed for a zone change, or when a guide began. It is offered again in the next field or town,
    /// and after the guide.
    /// </summary>
    static readonly List<long> s_offered = [];

    Routine? m_auto;
    InGameInfoFishing? m_fishing;
    InGameInfoHotSpotTimer? m_bath;

    /// <summary>By how much the cards are moved, so that another window has room below them.</summary>
    Vector3 m_vPlace;

    /// <summary>Whether the fishing buttons or the hot spot timer take the space beside the cards.</summary>
    bool IsByWater => m_fishing is { m_btnStartFishing.Node.ActiveInTree: true } or { m_btnEndFishing.Node.ActiveInTree: true }
        || m_bath is { m_objRoot.ActiveInTree: true };

    /// <summary>
    /// Number of open cards that offer to equip an item, and of waiting equipment and costumes. While there are several, other new items don't wait: the cards
    /// stay open until the player answers, so the queue would have no room for better equipment.
    /// </summary>
    int EquipmentNotices => m_slots.Count(slot => slot.IsOpened && slot.m_equip.Active)
        + m_waitItemQueue.Count(next => ItemManager.GetElement(next.Id, out Item.Element item)
            && item.Category is Item.eCATEGORY.Equipment or Item.eCATEGORY.Costume);

    /// <summary>Lower end of the text in the quest or party list.</summary>
    float ListTextBottom => UIManager.Instance?.Get<GameBoardUI>(eUI_TYPE.GameBoard)?.TextBottomIn(Node) ?? float.PositiveInfinity;

    protected override void OnCreated()
    {
        foreach (ItemAcquireNotifyElement slot in m_slots)
        {
            slot.Node.Active = false;
            slot.Closed.Add(ShowNext);
        }
        Every(LOOK, MakeRoom);
        Every(LOOK, OfferAgain);
        if (Node.GetAbove<UIBase2D>() is not { } screen) return;
        m_fishing = screen.Node.GetBelow<InGameInfoFishing>(inactive: true);
        m_bath = screen.Node.GetBelow<InGameInfoHotSpotTimer>(inactive: true);
        screen.On<Message.GameEquipAuto>(message => Notify(message.items, message.petEffect));
        screen.On<Message.GameEquipAutoPosition>(message => m_vPlace = message.pos);
        screen.On<Message.GameEquipAutoClose>(() =>
        {
            KeepOffers();
            m_slots.ForEach(slot => slot.StartClose());
        });
        screen.On<Message.InventoryEquipComplete>(Withdraw);
        screen.On<Message.InventoryUpdateItemList>(Withdraw);
    }

    protected override void OnDestroyed() => KeepOffers();

    void KeepOffers()
    {
        s_offered.AddRange(m_slots.Where(slot => slot.IsOpened && slot.m_equip.Active).Select(slot => slot.ItemDbId));
        s_offered.AddRange(m_waitItemQueue.Select(next => next.Id));
        m_waitItemQueue.Clear();
    }

    void OfferAgain()
    {
        if (s_offered.Count == 0 || !PlayerAttention.IsZoneLoaded || TutorialManager.Instance.IsGuide
            || !DataManager.Instance.Access<Data.World>().IsFieldOrTown) return;
        foreach (long id in s_offered)
            if (ItemManager.GetElement(id, out Item.Element item) && IsBetter(item)) Notify(id, item.Count, isNew: false, byPet: false);
        s_offered.Clear();
    }

    /// <summary>Queues new items: those that are missing in the collection book first, then by grade. Items beyond the queue's limit aren't shown.</summary>
    void Notify(List<ItemInfo> items, bool byPet)
    {
        foreach (ItemInfo item in items)
            if (ItemManager.GetElement(item.Item_db_id, out Item.Element potion) && potion.Meta.Item_type == ItemType_e.UsePotion && IsWantedAtHand(potion))
                AddToQuickSlot(potion);
        CollectionBook book = DataManager.Instance.Access<CollectionBook>();
        foreach (ItemInfo item in items.OrderByDescending(item => book.IsNewCollectionItem(item.Item_db_id))
            .ThenByDescending(item => MetaTable.Instance.Get<item_data>(item.Item_meta_id)?.Grade))
        {
            if (m_waitItemQueue.Count >= m_nMaxQueueCount) break;
            bool isNew = book.IsNewCollectionItem(item.Item_db_id);
            book.RemoveNewCollectionItem(item.Item_db_id);
            Notify(item.Item_db_id, item.Item_count, isNew, byPet);
        }
        bool all = UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Equip);
        if (!all && !AutoPlayManager.Instance.IsAutoQuest()) return;
        m_auto?.Stop();
        m_auto = StartRoutine(coAutoEquip(all));
    }

    /// <summary>Closes cards whose item has been equipped or sold meanwhile, or is no longer better than the worn one.</summary>
    void Withdraw()
    {
        foreach (ItemAcquireNotifyElement slot in m_slots)
            if (slot.IsOpened && slot.m_equip.Active && !(ItemManager.GetElement(slot.ItemDbId, out Item.Element item) && IsBetter(item))) slot.StartClose();
    }

    static bool IsBetter(Item.Element item) => IsNotifyEquipment(item) || IsNotifyPlate(item);

    /// <summary>Equips the shown items one after the other, because each request contains the complete equipment.</summary>
    /// <param name="all">Whether to replace equipment that the player has chosen, too.</param>
    IEnumerator coAutoEquip(bool all)
    {
        for (float time = 0; time < AUTO_SECONDS; time += Clock.Delta) yield return null;
        // During automatic play, equipment that the player has chosen stays. A better item is only offered, and its card closes when another item is waiting.
        bool Keeps(ItemAcquireNotifyElement slot) => !all && ReplacesChosen(slot.ItemDbId);
        while (m_slots.Find(slot => slot.IsOpened && slot.m_equip.Active && (m_waitItemQueue.Count > 0 || !Keeps(slot))) is { } slot)
        {
            if (Keeps(slot))
            {
                slot.StartClose();
                continue;
            }
            slot.Equip();
            while (NetworkManager.Instance?.IsWaitingFor(Id_e.sa_items_equip) == true) yield return null;
            // The window that asks about the reinforcement level is open; the player has to answer first.
            if (UIManager.Instance?.IsOpenUI(eUI_TYPE.EquipAuto_Hud) == true) yield break;
        }
    }

    /// <summary>Whether the item would replace one that the player has equipped by hand or locked.</summary>
    internal static bool ReplacesChosen(long id)
    {
        return ItemManager.GetElement(id, out Item.Element item) && ItemManager.FindEquippedOrPlate(item) is { } worn
            && (worn.Lock || ManuallyEquipped.Holds(worn.DbId));
    }

    void Notify(long id, int count, bool isNew, bool byPet)
    {
        if (!ItemManager.GetElement(id, out Item.Element item) || item.Meta.Item_type == ItemType_e.Quest) return;
        bool isBetter = DataManager.Instance.Access<Data.World>().IsFieldOrTown && IsBetter(item);
        // Beside the fishing buttons there is room for only one card if the quest or party list is long; the next item waits.
        int room = IsByWater && ListTextBottom < UPPER ? 1 : m_slots.Count;
        if (m_slots.Take(room).FirstOrDefault(slot => !slot.IsOpened) is { } free)
        {
            free.Notify(item, count, isBetter);
            (free.m_objNew.Active, free.m_objPet.Active) = (isNew, byPet && DataManager.Instance.Player?.GetData64(SyncVar.PC_PET_ITEM_DB_ID1) > 0);
            MakeRoom();
        }
        else if (isBetter || EquipmentNotices < m_nMaxQueueCount) m_waitItemQueue.Enqueue((id, count, isNew, byPet));
    }

    /// <summary>Moves the cards to the side if the quest or party list has become longer, or while advice after a defeat is shown at their place.</summary>
    void MakeRoom()
    {
        if (!m_slots.Exists(slot => slot.IsOpened)) return;
        bool isAdvised = UIManager.Instance?.IsOpenUI(eUI_TYPE.GuidePopup) == true;
        float last = isAdvised ? float.NegativeInfinity : ListTextBottom - m_vPlace.Y, aside = IsByWater ? ABOVE : 0;
        m_slots[0].Node.LocalPosition = m_vPlace + (last < LOWER ? new(ASIDE, aside, 0) : Vector3.Zero);
        m_slots[1].Node.LocalPosition = m_vPlace
            + (last < LOWER ? new(ASIDE, ABOVE + aside, 0) : last < UPPER ? new(ASIDE, aside, 0) : new Vector3(0, ABOVE, 0));
    }

    /// <summary>Whether the potion should be put into a quick slot: the player has set this option, or has used the last recovery potion.</summary>
    static bool IsWantedAtHand(Item.Element potion) => DataManager.Instance.Access<SystemOption>().AutoEquipRecovery
        || (potion.Meta.Equip_type == EquipType_e.PotionRecovery && ItemTexts.CanUse(potion.AbilityMeta) && DataManager.Instance.Access<QuickSlot>().RanOut);

    /// <summary>Puts a potion into a quick slot, unless a potion of the same type is already in one.</summary>
    static void AddToQuickSlot(Item.Element potion)
    {
        QuickSlot slots = DataManager.Instance.Access<QuickSlot>();
        if (ItemTexts.CanUse(potion.AbilityMeta)
            && !Enumerable.Range(0, 3).Any(i => MetaTable.Instance.Get<item_data>(slots.GetItem(i).MetaId)?.Equip_type == potion.Meta.Equip_type))
            potion.Equip();
    }

    void ShowNext()
    {
        if (m_waitItemQueue.TryDequeue(out (long Id, int Count, bool IsNew, bool IsPets) next)) Notify(next.Id, next.Count, next.IsNew, next.IsPets);
    }

    /// <summary>Whether the player can wear the item, and it is better than the item worn in its slot and than a set effect that it would end.</summary>
    static bool IsNotifyEquipment(Item.Element item) =>
        item.Meta.Item_type == ItemType_e.EquipNormal && !item.IsEquipped && ItemTexts.CanUse(item.AbilityMeta)
        && (ItemManager.FindEquipped(item) is not { } worn
            || (worn.GetBaseCombatPower() < item.GetBaseCombatPower() && !InventoryManager.EndsBetterSet(item)));

    /// <summary>Whether the player can use the plate and it is better than the plate in its slot on the active page.</summary>
    static bool IsNotifyPlate(Item.Element item) =>
        item.Meta.Item_type is ItemType_e.Plate or ItemType_e.SpecialPlate && !item.IsEquipped && ItemTexts.CanUse(item.AbilityMeta)
        && DataManager.Instance.Access<Equip>().GetEquipPlate(item.Meta.Equip_type) is var id
        && (id == 0 || (ItemManager.GetElement(id, out Item.Element worn) && worn.GetTotalCombatPower() < item.GetTotalCombatPower()));
}
