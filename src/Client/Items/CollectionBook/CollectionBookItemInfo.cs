using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Details of an item in the collection book, with the button to register it.</summary>
public sealed class CollectionBookItemInfo : Row<CollectionBook.FoundItem>
{
    const int NOT_FOUND = 98015, IN_USE = 98046, CAN_ENTER = 900975767, TITLE = 98035, SURE = 98038, CHOOSE = 98073, FROM = 78079, MOST_SOURCES = 4;

    public Label m_lbName = null!, m_lbNumber = null!, m_lbDescription = null!, m_lbNotFound = null!;

    /// <summary>Grade and type of the item, and where it comes from.</summary>
    public Label m_lbKind = null!, m_lbSource = null!;

    public ItemIcon m_itemSlot = null!;
    public Node m_objNotFound = null!, m_objComplete = null!;
    public RowPool<StatLine> m_stats = null!;

    /// <summary>The items that could be registered, if there are several to choose from.</summary>
    public RowPool<long> m_itemList = null!;

    public Button m_btnRegist = null!;

    protected override void Show(CollectionBook.FoundItem entry)
    {
        if (MetaTable.Instance.Get<item_data>(entry.nItemMetaId) is not { } item) return;
        List<long> free = entry.bAdded ? [] : CollectionBookItemSlot.Free(item.Meta_id);
        bool held = DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(item.Meta_id).Count > 0, known = entry.bAdded || entry.bFound || held;
        m_itemSlot.Set(item, known ? item.Grade : 0);
        m_itemSlot.m_labelLimitLevel?.Active = false;
        m_objNotFound.Active = !known;
        m_lbName.Text = known ? item.ItemName : "???";
        m_lbName.Color = GameDataFunc.GetItemGradeColor(known ? item.Grade : 0);
        m_lbNumber.Text = $"No.{entry.nOrder:00}";
        bool gear = item.Item_type is ItemType_e.EquipNormal or ItemType_e.Plate or ItemType_e.SpecialPlate;
        m_stats.Fill(entry.bAdded && gear ? StatLine.Collect(ItemManager.Instance.GetAbilityList(item, 0)) : []);
        m_lbDescription.Text = entry.bAdded && !gear ? item.Description : "";
        m_lbKind.Text = entry.bAdded && gear ? ItemTexts.KindOf(item) : "";
        m_lbKind.Color = GameDataFunc.GetItemGradeColor(item.Grade);
        string from = entry.bAdded ? ItemSources.NamesOf(item, MOST_SOURCES) : "";
        // For plates, the stats are in the place of the description, so the description is shown above the sources.
        string about = entry.bAdded && gear && item.Item_type != ItemType_e.EquipNormal ? item.Description : "";
        m_lbSource.Text = string.Join('\n', new[] { about, from == "" ? "" : $"{LocalizeText.Translation(FROM)}: {from}" }.Where(line => line != ""));
        m_objComplete.Active = entry.bAdded;
        m_lbNotFound.Text = entry.bAdded ? "" : LocalizeText.Translation(free.Count > 0 ? CAN_ENTER : held ? IN_USE : NOT_FOUND);
        // Stackable items are all equal, so there is nothing to choose.
        m_itemList.Fill(free.Count > 1 ? free : []);
        m_btnRegist.Active = !entry.bAdded;
        ShowWhyNot();
    }

    protected override void OnCreated()
    {
        m_itemList.Chosen.Add(_ => ShowWhyNot());
    }

    void ShowWhyNot() => m_btnRegist.DisabledReason = CollectionBookItemSlot.Free(Data.nItemMetaId).Count == 0 ? m_lbNotFound.Text
        : m_itemList is { Data.Count: > 0, HasChosen: false } ? LocalizeText.Translation(CHOOSE) : "";

    /// <summary>Asks for confirmation, because a registered item is removed from the inventory.</summary>
    [Bound]
    void OnClickRegist()
    {
        if (CollectionBookItemSlot.Free(Data.nItemMetaId) is not [var first, ..]) return;
        long chosen = m_itemList.HasChosen ? m_itemList.ChosenData : first;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TITLE), $"{ItemEnhancements.LossWarning([chosen])}\n{LocalizeText.Translation(SURE)}".Trim(),
            () => NetworkManager.Instance?.cq_collectionbook_add(chosen));
    }
}
