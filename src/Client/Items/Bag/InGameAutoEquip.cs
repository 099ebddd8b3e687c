using Ardo.Auto;
using Ardo.Data;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg;
using item_meta;

namespace Ardo.Items;

/// <summary>Tells on the screen what has come into the bag. What is better than what is worn can be put on right there.</summary>
public sealed class InGameAutoEquip : Component
{
    const int m_nMaxQueueCount = 2;
    const float AUTO_SECONDS = 0.5f;

    /// <summary>Where the two cards end above. One that would lie on quests or companions goes aside.</summary>
    const float LOWER = 40, UPPER = 124, ABOVE = 84, ASIDE = -302, LOOK = 0.25f;

    /// <summary>Two of them.</summary>
    public List<ItemAcquireNotifyElement> m_slots = [];

    readonly Queue<(long Id, int Count, bool IsNew, bool IsPets)> m_waitItemQueue = new();

    Routine? m_auto;
    InGameInfoFishing? m_fishing;
    InGameInfoHotSpotTimer? m_bath;

    /// <summary>Aside lie the buttons of the rod and the gauge of a warm place, while there are some.</summary>
    bool IsByWater => m_fishing is { m_btnStartFishing.Node.ActiveInTree: true } or { m_btnEndFishing.Node.ActiveInTree: true }
        || m_bath is { m_objRoot.ActiveInTree: true };

    /// <summary>How far down quests or companions reach.</summary>
    float LastWord => UIManager.Instance?.Get<GameBoardUI>(eUI_TYPE.GameBoard)?.LastWord(Node) ?? float.PositiveInfinity;

    protected override void OnCreated()
    {
        foreach (ItemAcquireNotifyElement slot in m_slots)
        {
            slot.Node.Active = false;
            slot.Closed.Add(ShowNext);
        }
        Every(LOOK, MakeRoom);
        if (Node.GetAbove<UIBase2D>() is not { } screen) return;
        m_fishing = screen.Node.GetBelow<InGameInfoFishing>(inactive: true);
        m_bath = screen.Node.GetBelow<InGameInfoHotSpotTimer>(inactive: true);
        screen.On<Message.GameEquipAuto>(message => Notify(message.items, message.petEffect));
        screen.On<Message.GameEquipAutoClose>(() => m_slots.ForEach(slot => slot.StartClose()));
        screen.On<Message.InventoryEquipComplete>(Withdraw);
        screen.On<Message.InventoryUpdateItemList>(Withdraw);
    }

    /// <summary>What is new for the book comes first, then the rarest; what finds no place in the queue isn't told.</summary>
    void Notify(List<ItemInfo> items, bool byPet)
    {
        foreach (ItemInfo item in items)
            if (ItemManager.GetElement(item.Item_db_id, out Item.Element potion) && potion.Meta.Item_type == ItemType_e.UsePotion && IsWantedAtHand(potion))
                LayReady(potion);
        CollectionBook book = DataManager.Instance.Access<CollectionBook>();
        foreach (ItemInfo item in items.OrderByDescending(item => book.IsNewCollectionItem(item.Item_db_id))
            .ThenByDescending(item => MetaTable.Instance.Get<item_data>(item.Item_meta_id)?.Grade))
        {
            if (m_waitItemQueue.Count >= m_nMaxQueueCount) break;
            bool isNew = book.IsNewCollectionItem(item.Item_db_id);
            book.RemoveNewCollectionItem(item.Item_db_id);
            Notify(item.Item_db_id, item.Item_count, isNew, byPet);
        }
        if (!UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Equip) && !AutoPlayManager.Instance.IsAutoQuest()) return;
        m_auto?.Stop();
        m_auto = StartRoutine(coAutoEquip());
    }

    /// <summary>What has been put on in the bag meanwhile, or sold, or surpassed, is offered no longer.</summary>
    void Withdraw()
    {
        foreach (ItemAcquireNotifyElement slot in m_slots)
            if (slot.IsOpened && slot.m_equip.Active && !(ItemManager.GetElement(slot.ItemDbId, out Item.Element item) && IsBetter(item))) slot.StartClose();
    }

    static bool IsBetter(Item.Element item) => IsNotifyEquipment(item) || IsNotifyPlate(item);

    /// <summary>Puts on what is offered, one after the other: each request names the whole outfit.</summary>
    IEnumerator coAutoEquip()
    {
        for (float time = 0; time < AUTO_SECONDS; time += Clock.Delta) yield return null;
        // What the player has chosen himself stays on. What would be better is only offered, until others want to be told.
        while (m_slots.Find(slot => slot.IsOpened && slot.m_equip.Active && (m_waitItemQueue.Count > 0 || !ReplacesChosen(slot.ItemDbId))) is { } slot)
        {
            if (ReplacesChosen(slot.ItemDbId))
            {
                slot.StartClose();
                continue;
            }
            slot.Equip();
            while (NetworkManager.Instance?.IsWaitingFor(Id_e.sa_items_equip) == true) yield return null;
            // The player is asked about this one first.
            if (UIManager.Instance?.IsOpenUI(eUI_TYPE.EquipAuto_Hud) == true) yield break;
        }
    }

    static bool ReplacesChosen(long id) => ItemManager.GetElement(id, out Item.Element item) && ManuallyEquipped.Holds(item.Category == Item.eCATEGORY.Plate
        ? DataManager.Instance.Access<Equip>().GetEquipPlate(item.Meta.Equip_type) : ItemManager.FindWorn(item)?.DbId ?? 0);

    void Notify(long id, int count, bool isNew, bool byPet)
    {
        if (!ItemManager.GetElement(id, out Item.Element item) || item.Meta.Item_type == ItemType_e.Quest) return;
        // By the water there is room for one beside a long list; the next one waits.
        int room = IsByWater && LastWord < UPPER ? 1 : m_slots.Count;
        if (m_slots.Take(room).FirstOrDefault(slot => !slot.IsOpened) is { } free)
        {
            free.Notify(item, count, DataManager.Instance.Access<Data.World>().IsFieldOrTown && IsBetter(item));
            (free.m_objNew.Active, free.m_objPet.Active) = (isNew, byPet);
            MakeRoom();
        }
        else m_waitItemQueue.Enqueue((id, count, isNew, byPet));
    }

    /// <summary>The list may grow while something is offered.</summary>
    void MakeRoom()
    {
        if (!m_slots.Exists(slot => slot.IsOpened)) return;
        float last = LastWord, aside = IsByWater ? ABOVE : 0;
        m_slots[0].Node.LocalPosition = last < LOWER ? new(ASIDE, aside, 0) : Vector3.Zero;
        m_slots[1].Node.LocalPosition = last < LOWER ? new(ASIDE, ABOVE + aside, 0) : last < UPPER ? new(ASIDE, aside, 0) : new(0, ABOVE, 0);
    }

    /// <summary>The player wants it always, or has drunk his last one.</summary>
    static bool IsWantedAtHand(Item.Element potion) => DataManager.Instance.Access<SystemOption>().AutoEquipRecovery
        || (potion.Meta.Equip_type == EquipType_e.PotionRecovery && ItemTexts.CanUse(potion.AbilityMeta) && DataManager.Instance.Access<QuickSlot>().RanOut);

    /// <summary>A draught of a kind that lies in no quick slot yet.</summary>
    static void LayReady(Item.Element potion)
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

    /// <summary>The player could wear it now, and nothing as good is worn in its place.</summary>
    static bool IsNotifyEquipment(Item.Element item) =>
        item.Meta.Item_type == ItemType_e.EquipNormal && !item.IsEquipped && ItemTexts.CanUse(item.AbilityMeta)
        && (ItemManager.FindWorn(item) is not { } worn || worn.GetBaseCombatPower() < item.GetBaseCombatPower());

    /// <summary>The same of a plate on the page that counts now.</summary>
    static bool IsNotifyPlate(Item.Element item) =>
        item.Meta.Item_type is ItemType_e.Plate or ItemType_e.SpecialPlate && !item.IsEquipped && ItemTexts.CanUse(item.AbilityMeta)
        && DataManager.Instance.Access<Equip>().GetEquipPlate(item.Meta.Equip_type) is var id
        && (id == 0 || (ItemManager.GetElement(id, out Item.Element worn) && worn.GetTotalCombatPower() < item.GetTotalCombatPower()));
}
