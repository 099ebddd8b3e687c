using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using item_meta;
using itemset_meta;
using money_meta;
using socketitem_meta;

namespace Ardo.Items;

/// <summary>Awakens a socket item, which then belongs to one of the sets that the selected material allows.</summary>
public sealed class SocketUI_Awake(SocketUI window) : SocketUI_Form(window)
{
    const int CHOOSE_SOCKET_ITEM = 78630, ACTION = 22508, TITLE = 50765, NOTHING = 57172, CONFIRM_AWAKE = 22623, AGAIN = 22624, ASLEEP = 50635, AWAKE = 78631,
        SHORT_OF = 78627, WITH = 78852;

    int m_nMaterial;

    /// <summary>Materials that can awaken the selected socket item; without a selection, those for the first type of socket item.</summary>
    public List<awakenitem_material_item> Materials
    {
        get
        {
            socketitem_data? kind = Held(ref m_lSocket) is { IsValid: true } jewel ? SocketItems.KindOf(jewel)
                : MetaTable.Instance.All<socketitem_data>().FirstOrDefault();
            return [.. (kind?.Awakenitem_material_items ?? []).Where(material => material.Milestone.IsReached())];
        }
    }

    /// <summary>The selected material, by default the first one; null if there is none.</summary>
    public awakenitem_material_item? Material => Materials.ElementAtOrDefault(m_nMaterial) ?? Materials.FirstOrDefault();

    /// <summary>Selects a material; null selects the first one.</summary>
    public void Choose(awakenitem_material_item? material) => m_nMaterial = Math.Max(0, Materials.FindIndex(other => other == material));

    /// <summary>Selects a socket item and, if it is awakened, the material for its current set, so that the effects of this set are shown.</summary>
    public override void Press(Item.Element item)
    {
        base.Press(item);
        int own = Held(ref m_lSocket).Awaken;
        if (own != 0)
            m_nMaterial = Math.Max(0, Materials.FindIndex(material => material.Random_itemset_infos?.Exists(set => set.Itemset_meta_id == own) == true));
    }

    public override EnhancePreview UpdatePreview()
    {
        Item.Element jewel = Held(ref m_lSocket);
        EnhancePreview none = new() { Title = Text(CHOOSE_SOCKET_ITEM), Action = Text(ACTION), DisabledReason = Text(NOTHING) };
        if (Material is not { } material) return none;
        List<StatLine> sets = [.. (material.Random_itemset_infos ?? []).OrderByDescending(set => set.Itemset_meta_id == jewel.Awaken)
            .SelectMany(set => SocketItems.SetOf(set.Itemset_meta_id) is { } watch ? Steps(watch, jewel, set.Display_count) : [])];
        if (!jewel.IsValid) return none with { Changes = sets };
        int price = SocketItems.KindOf(jewel)?.Awakeitem_need_gold ?? 0, held = InventoryManager.GetInventoryItemCount(material.Item_meta_id);
        return new()
        {
            TargetItem = jewel,
            Title = SocketItems.NameOf(jewel),
            Kind = SocketItems.SetOf(jewel.Awaken) is { } own ? $"{own.ItemsetName}: {own.Description}" : Text(ASLEEP),
            Changes = [.. StatLine.Of(SocketItems.AbilitiesOf(jewel)), .. sets],
            Price = price,
            Action = Text(ACTION),
            DisabledReason = EnhancePreview.FirstOf(
                (!InventoryManager.CheckEnoughPrice(money_type_e.gold, price), GameDataFunc.GetShortagePriceMsg(money_type_e.gold, price)),
                (held < material.Item_count, Text(SHORT_OF, MetaTable.Instance.Get<item_data>(material.Item_meta_id)?.ItemName ?? "",
                    material.Item_count - held))),
        };
    }

    public override void Confirm()
    {
        Item.Element jewel = Held(ref m_lSocket);
        if (Material is not { } material) return;
        long with = DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(material.Item_meta_id).FirstOrDefault();
        Ask(Text(jewel.Awaken == 0 ? CONFIRM_AWAKE : AGAIN), () => EnhanceAttempt.Begin<Message.SocketShowResult>(
            Window, Id_e.sa_socketitem_awaken, () => NetworkManager.Instance?.cq_socketitem_awaken(jewel.DbId, [with]), jewel.DbId, [with],
            run => ShowResult(run, material), Window.Show), TITLE);
    }

    /// <summary>
    /// Shows the set of the socket item in each equipment. If equipment is selected, highlights other equipment whose socket item has the same set.
    /// </summary>
    public override void Mark(SlotCell cell, Item.Element item)
    {
        base.Mark(cell, item);
        cell.m_slot.SetAwaken(SocketItems.SocketItemOf(item).Awaken);
        if (m_lEquip != 0 && !SocketItems.IsSocketItem(item) && Held(ref m_lSocket) is { Awaken: > 0 } chosen
            && SocketItems.SocketItemOf(item) is { IsValid: true } jewel && jewel.Awaken == chosen.Awaken)
            cell.m_slot.SetSelect(true);
    }

    /// <summary>
    /// Returns the lines for a set: its effect with this socket item compared with the effect without it, its description, and the effects with other numbers
    /// of socket items.
    /// </summary>
    static IEnumerable<StatLine> Steps(itemset_data watch, Item.Element jewel, int stars)
    {
        int others = SocketItems.CountOf(watch.Meta_id, jewel.DbId), all = SocketItems.StepCount(watch);
        ItemManager.Ability then = SocketItems.StepOf(watch, others + 1).FirstOrDefault(), now = SocketItems.StepOf(watch, others).FirstOrDefault();
        yield return new(then.eStatType, $"{watch.ItemsetName} ({Math.Min(others + 1, all)}/{all})", (int)then.fValue, (int)now.fValue) { Stars = stars };
        yield return new(0, watch.Description, 0)
        {
            IsText = true, OwnSign = watch.Icon_name, SignColor = Color.TryParse(watch.Icon_color, out Color color) ? color : Color.White,
        };
        for (int count = 1; count <= all; count++)
            if (count != Math.Min(others + 1, all) && SocketItems.StepOf(watch, count).FirstOrDefault() is { IsValid: true } step)
                yield return new(step.eStatType, Text(WITH, count), (int)step.fValue);
    }

    internal static void ShowResult(EnhanceAttempt run, awakenitem_material_item material) => ItemUpgradeResultUI.Open(eUI_TYPE.ItemAwakenResult, new(run)
    {
        PossibleSets = [.. (material.Random_itemset_infos ?? []).Select(set => SocketItems.SetOf(set.Itemset_meta_id)).OfType<itemset_data>()],
        Word = Text(AWAKE),
        Name = SocketItems.NameOf(run.After),
        UnchangedText = SocketItems.SetOf(run.After.Awaken)?.ItemsetName ?? "",
        ConsolationText = SocketItems.SetOf(run.After.Awaken)?.Description ?? "",
        Changes = SocketItems.SetOf(run.After.Awaken) is { } watch ? [.. AllSteps(watch, run.After)] : [],
    });

    /// <summary>
    /// Returns the effect of each step of a set. If the socket item is worn, the step that it has added is marked as a gain. Steps that aren't reached are
    /// named by their number of socket items.
    /// </summary>
    static IEnumerable<StatLine> AllSteps(itemset_data watch, Item.Element jewel)
    {
        int worn = SocketItems.CountOf(watch.Meta_id), others = SocketItems.CountOf(watch.Meta_id, jewel.DbId);
        for (int count = 1; count <= SocketItems.StepCount(watch); count++)
        {
            if (SocketItems.StepOf(watch, count).FirstOrDefault() is { IsValid: true } step)
                yield return new(step.eStatType, count <= worn ? "" : Text(WITH, count), (int)step.fValue, count <= worn && count > others ? 0 : null);
        }
    }
}
