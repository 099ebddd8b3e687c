using ardo_define;
using ardo_msg;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using item_meta;
using money_meta;

namespace Ardo.Items;

/// <summary>
/// Upgrades a socket item by consuming other socket items or growth stones. A socket item with full experience evolves with a material instead.
/// </summary>
public sealed class SocketUI_Upgrade(SocketUI window) : SocketUI_Form(window)
{
    /// <summary>Maximum number of different items to consume at once.</summary>
    public const int MAX_MATERIALS = 10;

    const int CHOOSE_SOCKET_ITEM = 78620, ACTION = 50768, NOTHING = 57171, MATERIAL_EXPERIENCE = 78621, NO_MATERIAL = 78622, STEP = 78623, GREW = 78624,
        GROWN = 78625, CONFIRM_UPGRADE = 22626,
        REALLY_GOOD = 22633, NONE_LEFT = 57492, AT_ITS_HEIGHT = 78274;
    const int EVOLVE = 22537, CONFIRM_EVOLVE = 22612, EVOLVED = 78626;

    /// <summary>Ids of the items to consume; an id occurs once for each item of a stack.</summary>
    readonly List<long> m_materials = [];

    /// <summary>Text id of the reason why no materials can be selected automatically; 0 if they can.</summary>
    public int ChoiceProblem => Held(ref m_lSocket).IsValid ? 0 : CHOOSE_SOCKET_ITEM;

    /// <summary>Whether the selected socket item has full experience, so that it needs no materials from the list.</summary>
    public bool IsEvolving => Held(ref m_lSocket) is { IsValid: true } jewel && SocketItems.IsFull(jewel);

    protected override eBadgeType[] BadgeTypes { get; } = [eBadgeType.SocketUpgradeUpItem, eBadgeType.SocketUpgradeEvolveItem];

    public override void Clear()
    {
        base.Clear();
        m_materials.Clear();
    }

    /// <summary>
    /// Whether the current list shows the item. The second list contains the items that can be consumed for the selected socket item; if that one evolves, all
    /// socket items.
    /// </summary>
    public override bool Shows(Item.Element item) => Window.List == 0 || IsEvolving ? base.Shows(item)
        : item.LinkDbId == 0 && item.AbilityMeta.Item_type is ItemType_e.SocketItem or ItemType_e.Dragonjewel_growstone
            && (Held(ref m_lSocket) is not { IsValid: true } jewel || item.AbilityMeta.EquipgroupType == jewel.AbilityMeta.EquipgroupType);

    public override bool IsChosen(Item.Element item) => base.IsChosen(item) || m_materials.Contains(item.DbId);

    public override int SelectionProblem(Item.Element item)
    {
        Item.Element jewel = Held(ref m_lSocket);
        if (!jewel.IsValid || Window.List == 0 || IsEvolving) return base.SelectionProblem(item);
        return item.Lock ? IN_USE
            : m_materials.Distinct().Count() >= MAX_MATERIALS || SocketItems.Grow(jewel, Food()).Full ? ENOUGH : 0;
    }

    /// <summary>Shows the experience of each socket item in percent.</summary>
    public override void Mark(SlotCell cell, Item.Element item)
    {
        base.Mark(cell, item);
        if (SocketItems.SocketItemOf(item) is { IsValid: true } jewel
            && SocketItems.IsSocketItem(jewel)) cell.m_slot.SetUpgradeExp(jewel.CalculateExpRate() * 100);
        // A tick for the socket item that grows, a frame for its materials.
        cell.m_slot.SetCheck(base.IsChosen(item));
        cell.m_slot.SetSelect(m_materials.Contains(item.DbId));
    }

    /// <summary>Selects or deselects an item. Of a stack, only as many are selected as are needed.</summary>
    public override void Press(Item.Element item)
    {
        if (m_materials.RemoveAll(id => id == item.DbId) > 0) return;
        if (m_lSocket != 0 && item.DbId != m_lSocket && item.DbId != m_lEquip && Window.List == 1 && !IsEvolving)
            m_materials.AddRange(Enumerable.Repeat(item.DbId, CountOf(item, Held(ref m_lSocket), Food())));
        else
        {
            base.Press(item);
            Window.RefreshItems();
        }
    }

    /// <summary>Selects the lowest-grade items until their experience suffices for the next evolution, but no more items than needed.</summary>
    public void ChooseAll()
    {
        m_materials.Clear();
        Item.Element jewel = Held(ref m_lSocket);
        if (!jewel.IsValid || SocketItems.IsFull(jewel)) return;
        List<Item.Element> chosen = [];
        long sum = 0;
        foreach (Item.Element food in DataManager.Instance.Access<Item>().Elements.Where(food => CanFeed(food, jewel) && food.GetAddExp() > 0)
            .OrderByDescending(food => food.AbilityMeta.Item_type).ThenBy(food => food.AbilityMeta.Grade).ThenBy(food => food.AbilityMeta.Level)
            .ThenByDescending(food => food.DbId))
        {
            if (chosen.DistinctBy(one => one.DbId).Count() >= MAX_MATERIALS || SocketItems.Grow(jewel, sum).Full) break;
            int count = CountOf(food, jewel, sum);
            chosen.AddRange(Enumerable.Repeat(food, count));
            sum += (long)food.GetAddExp() * count;
        }
        // A valuable item selected last may make some of the earlier ones unnecessary.
        foreach (Item.Element food in chosen.ToArray())
        {
            if (!SocketItems.Grow(jewel, sum - food.GetAddExp()).Full) continue;
            chosen.Remove(food);
            sum -= food.GetAddExp();
        }
        m_materials.AddRange(chosen.Select(food => food.DbId));
        if (m_materials.Count == 0) InGameNoticeUI.ShowFeedbackMessage(Text(NONE_LEFT));
    }

    public override EnhancePreview UpdatePreview()
    {
        Item.Element jewel = Held(ref m_lSocket);
        RemoveMissing(m_materials);
        if (!jewel.IsValid || SocketItemProblem(jewel) != 0)
        {
            Clear();
            return new() { Title = Text(CHOOSE_SOCKET_ITEM), Action = Text(ACTION), DisabledReason = Text(NOTHING) };
        }
        if (SocketItems.IsFull(jewel)) return SocketItemUpgrade.Offer(jewel, jewel.GetGrowthData(), Text(EVOLVE));
        (item_data kind, int exp, int price, bool full) = SocketItems.Grow(jewel, Food());
        Item.Element then = jewel with { Meta = kind, Exp = exp };
        int climbed = kind.Level - jewel.Meta.Level;
        return new()
        {
            TargetItem = jewel,
            Title = SocketItems.NameOf(jewel),
            Growth = !full ? climbed + then.CalculateExpRate() : SocketItems.IsFull(then) ? climbed + 1 : climbed,
            Kind = Text(STEP, jewel.Meta.Level, jewel.Exp, jewel.GetGrowthData()?.Max_exp ?? 0),
            From = $"{jewel.Meta.Level}",
            To = ItemManager.GetItemLevel(then),
            Changes = Changes(jewel, jewel with { Meta = kind }),
            Materials = [new(default, m_materials.Count == 0 ? Text(NO_MATERIAL) : Text(MATERIAL_EXPERIENCE, m_materials.Count, Food()), 0, 0,
                Sign: m_materials.Count == 0 ? "" : "sign_fire", Press: LetGo)],
            Food = [.. m_materials.CountBy(id => id).Select(one => new WorkbenchMaterial(
                ItemManager.GetElement(one.Key, out Item.Element food) ? food : default, "", one.Value, one.Value, Press: () => LetGo(one.Key)))],
            Price = m_materials.Count == 0 ? 0 : price,
            Action = Text(ACTION),
            DisabledReason = m_materials.Count == 0 ? Text(NOTHING) : GameDataFunc.GetShortagePriceMsg(money_type_e.gold, price),
        };
    }

    public override void Confirm()
    {
        Item.Element jewel = Held(ref m_lSocket);
        if (SocketItems.IsFull(jewel))
        {
            List<long> used = SocketItemUpgrade.MaterialsOf(jewel.GetGrowthData());
            Ask(Text(CONFIRM_EVOLVE), () => EnhanceAttempt.Begin<Message.SocketShowResult>(
                Window, Id_e.sa_item_growth, () => NetworkManager.Instance?.cq_item_growth(jewel.DbId), jewel.DbId, used,
                run => SocketItemUpgrade.Show(run, Text(EVOLVED)), Window.Show));
            return;
        }
        string question = Text(m_materials.Append(m_lSocket).Any(id => ItemManager.GetGrade(id) > ItemGrade_e.Rare) ? REALLY_GOOD : CONFIRM_UPGRADE);
        if (ItemEnhancements.LossWarning(m_materials) is { Length: > 0 } words) Ask($"{words}\n{question}", Feeding(), ACTION);
        else Ask(question, Feeding(), ACTION);
    }

    protected override int SocketItemProblem(Item.Element jewel) => jewel.GetGrowthData() is { Complete_item_meta_id: not 0 } ? 0 : AT_ITS_HEIGHT;

    static bool CanFeed(Item.Element food, Item.Element jewel) =>
        food.DbId != jewel.DbId && !food.Lock && !ItemEnhancements.IsEnhanced(food with { Awaken = 0 }) && SocketUI_UpgradeFilter.Allows(food)
        && food.AbilityMeta.EquipgroupType == jewel.AbilityMeta.EquipgroupType;

    /// <summary>Returns how many items of a stack are needed until the socket item is full, but at least one.</summary>
    static int CountOf(Item.Element food, Item.Element jewel, long sum)
    {
        int count = 1;
        while (count < food.Count && !SocketItems.Grow(jewel, sum + ((long)food.GetAddExp() * count)).Full) count++;
        return count;
    }

    long Food() => m_materials.Sum(id => ItemManager.GetElement(id, out Item.Element food) ? (long)food.GetAddExp() : 0);

    /// <summary>Removes all materials, and shows the list from which they are selected.</summary>
    void LetGo()
    {
        m_materials.Clear();
        Window.ShowList(1);
        Window.Show();
    }

    void LetGo(long food)
    {
        if (EnhanceAttempt.IsRunning) return;
        m_materials.RemoveAll(id => id == food);
        Window.Show();
    }

    /// <summary>Returns the action that sends the request. It uses a copy of the current selection, which may change before the player confirms.</summary>
    Action Feeding()
    {
        (long jewel, List<long> materials) = (m_lSocket, [.. m_materials]);
        return () => EnhanceAttempt.Begin<Message.SocketShowResult>(
            Window, Id_e.sa_item_growth_add_exp, () => NetworkManager.Instance?.cq_item_growth_add_exp(jewel, materials), jewel, materials, ShowResult, LetGo);
    }

    /// <summary>Shows the result window if the socket item has reached a new level or can evolve, otherwise how its experience grows.</summary>
    void ShowResult(EnhanceAttempt run)
    {
        if (run.After.MetaId != run.Before.MetaId || SocketItems.IsFull(run.After))
        {
            SocketItemUpgrade.ShowGrowth(run, Text(GROWN));
            return;
        }
        InGameNoticeUI.ShowFeedbackMessage(Text(GREW, SocketItems.NameOf(run.After)));
        Window.m_bench.Grow(run.Before.CalculateExpRate(), run.After.CalculateExpRate(), () =>
        {
            run.End();
            MessageSender.Instance.GuideResume();
        });
    }
}
