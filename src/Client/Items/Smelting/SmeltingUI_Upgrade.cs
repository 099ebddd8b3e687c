using ardo_msg;
using Ardo.Badges;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using gamegoods_meta;
using item_meta;
using money_meta;
using reinforce_meta;
using storeproduct_meta;

namespace Ardo.Items;

/// <summary>Reinforces equipment with stones. With a protection item, the stones aren't lost if the attempt fails.</summary>
public sealed class SmeltingUI_Upgrade(SmeltingUI window) : SmeltingUI_Form(window)
{
    const int GEAR = 78230, STONES = 78231, WHICH_STONE = 78233, ACTION = 78234;
    const int FAILURE_COST = 78235, GUARDED = 78236, NO_STONE = 78238, FEW_STONES = 78239, OTHER_STONE = 78287;
    const int CONFIRM_UPGRADE = 50953, USE_GUARD = 50847, BUY_GUARD = 50848;
    const int IT_HOLDS = 78241, MORE = 78242, NOT_TODAY = 78243, STILL = 78244, CONSOLATION = 78245;

    long m_lEquip, m_lMaterial;
    bool m_bProtect;

    public override IReadOnlyList<int> Lists { get; } = [GEAR, STONES];

    protected override eBadgeType[] BadgeTypes { get; } = [eBadgeType.SmeltUpgradeItem];

    /// <summary>Clears the selected items. The protection stays switched on as long as the player has enough of it.</summary>
    public override void Clear() => (m_lEquip, m_lMaterial) = (0, 0);

    public override bool Shows(Item.Element item) => Shows(item, Window.List);

    bool Shows(Item.Element item, int list) => list == 0
        ? Reinforcement.StepOf(item) is not null && (Window.AllView || item.IsEquipped)
        : item.Meta.Item_type == ItemType_e.reinforceMaterial;

    public override bool IsChosen(Item.Element item) => item.DbId == m_lEquip || item.DbId == m_lMaterial;

    public override int SelectionProblem(Item.Element item) => item.Meta.Item_type == ItemType_e.reinforceMaterial
        ? item.Lock ? IN_USE : Held(ref m_lEquip) is { IsValid: true } gear && !Reinforcement.Fits(item, gear) ? OTHER_STONE : 0
        // Selected equipment can be replaced by any other; a stone that doesn't fit is then replaced, too.
        : m_lEquip == 0 && Held(ref m_lMaterial) is { IsValid: true } stone && !Reinforcement.Fits(stone, item) ? OTHER_STONE : 0;

    public override void Press(Item.Element item)
    {
        if (item.Meta.Item_type == ItemType_e.reinforceMaterial)
        {
            m_lMaterial = item.DbId;
            return;
        }
        if (item.DbId == m_lEquip)
        {
            Clear();
            return;
        }
        m_lEquip = item.DbId;
        Window.ShowList(1);
    }

    public override void RemoveItem()
    {
        Clear();
        Window.ShowList(0);
    }

    public override EnhancePreview UpdatePreview()
    {
        Item.Element gear = Held(ref m_lEquip);
        if (Reinforcement.StepOf(gear) is not { } step)
        {
            if (gear is { IsValid: true, ReinforceLevel: > 0 }) OnFullyReinforced();
            return NoStep(ref m_lEquip, "", Text(ACTION));
        }
        Item.Element stone = StoneFor(gear);
        (int least, int most) = Reinforcement.ReachOf(gear, stone);
        long stones = stone.IsValid ? ItemManager.GetItemTotalCount(stone.MetaId) : 0;
        // Until a stone is selected, all suitable stones are counted.
        long held = stone.IsValid ? stones : StonesFor(gear).Sum(item => (long)item.Count);
        WorkbenchMaterial guard = Guard(step);
        m_bProtect &= guard.IsEnough;
        int chance = Reinforcement.ChanceOf(step);
        return new()
        {
            TargetItem = gear,
            Title = gear.Name,
            Kind = KindOf(gear),
            Chance = chance,
            Bonus = Reinforcement.BonusOf(step),
            From = $"+{gear.ReinforceLevel}",
            To = least == most ? $"+{least}" : $"+{least}–{most}",
            Changes = least == most ? Changes(gear, gear with { ReinforceLevel = least }) : [.. At(gear, least), .. At(gear, most)],
            FailureText = chance == 100 ? "" : Text(m_bProtect ? GUARDED : FAILURE_COST, gear.ReinforceLevel),
            Materials =
            [
                new(stone, stone.IsValid ? stone.Name : Text(WHICH_STONE), step.Material_count, held, stone.IsValid ? stone.MetaId : 0,
                    Press: () => OnStone(gear, stone, stones < step.Material_count)),
                .. step.Protection_item_count > 0 ? [guard with { Used = m_bProtect, Press = () => OnGuard(guard) }] : (WorkbenchMaterial[])[],
            ],
            Money = step.Money_type,
            Price = step.Money_value,
            Action = Text(ACTION),
            DisabledReason = EnhancePreview.FirstOf(
                (!stone.IsValid, Text(NO_STONE)),
                (stones < step.Material_count, Text(FEW_STONES, step.Material_count - stones)),
                (!InventoryManager.CheckEnoughPrice(step.Money_type, step.Money_value),
                    GameDataFunc.GetShortagePriceMsg(step.Money_type, step.Money_value))),
        };
    }

    public override void Confirm() => Ask(Text(CONFIRM_UPGRADE), Order());

    /// <summary>Returns how the item's stats change at a level that the reinforcement may reach. The level stands before each stat's name.</summary>
    static IEnumerable<StatLine> At(Item.Element gear, int level) =>
        Changes(gear, gear with { ReinforceLevel = level }).Select(line => line with { Name = $"+{level} {line.Title}" });

    /// <summary>Returns the selected stone or, if it doesn't fit, one of the lowest grade. Better stones are only used if the player selects them.</summary>
    Item.Element StoneFor(Item.Element gear)
    {
        if (Held(ref m_lMaterial) is { IsValid: true } chosen && Reinforcement.Fits(chosen, gear)) return chosen;
        int plainest = Reinforcement.StoneFor(gear)?.Meta_id ?? 0;
        Item.Element stone = StonesFor(gear).FirstOrDefault(other => other.MetaId == plainest);
        m_lMaterial = stone.DbId;
        return stone;
    }

    static IEnumerable<Item.Element> StonesFor(Item.Element gear) => DataManager.Instance.Access<Item>().Elements
        .Where(item => item.Meta.Item_type == ItemType_e.reinforceMaterial && !item.Lock && Reinforcement.Fits(item, gear));

    static WorkbenchMaterial Guard(levelinfo step)
    {
        int kind = step.Protection_item_meta_id;
        Item.Element held = DataManager.Instance.Access<Item>().Elements.FirstOrDefault(item => item.MetaId == kind && item.Count > 0);
        return new(held, MetaTable.Instance.Get<item_data>(kind)?.ItemName ?? "", step.Protection_item_count, held.Count, kind);
    }

    void LetGo(ref long id)
    {
        id = 0;
        Window.ShowList(1);
        Window.Show();
    }

    /// <summary>Removes the selected stone. If the player has too few and no other type, shows where stones are available instead.</summary>
    void OnStone(Item.Element gear, Item.Element stone, bool few)
    {
        item_data? wanted = !few ? null : stone.IsValid ? stone.Meta : Reinforcement.StoneFor(gear);
        bool has = DataManager.Instance.Access<Item>().Elements
            .Any(item => item.MetaId != stone.MetaId && Shows(item, list: 1) && SelectionProblem(item) == 0);
        if (wanted is not null && !has) ItemDetailInfoUI_Making.Show(wanted);
        else LetGo(ref m_lMaterial);
    }

    /// <summary>Shows the equipment list again, because an item with the highest level leaves the workbench.</summary>
    void OnFullyReinforced()
    {
        InGameNoticeUI.ShowFeedbackMessage(Text(AT_ITS_HEIGHT));
        Window.ShowList(0);
    }

    void OnGuard(WorkbenchMaterial guard)
    {
        if (m_bProtect) SetGuard(false);
        else if (guard.IsEnough) Ask(Text(USE_GUARD), () => SetGuard(true));
        else Ask(Text(BUY_GUARD), () => OpenStore(guard.MetaId));
    }

    void SetGuard(bool used)
    {
        m_bProtect = used;
        Window.Show();
    }

    /// <summary>Opens the store page in the item's row of <c>gamegoods_data</c>, or else the page with its cheapest offer for gold.</summary>
    static void OpenStore(int item)
    {
        storeproduct_data? product = MetaTable.Instance.All<storeproduct_data>()
            .Where(row => row.Item_meta_id == item && row.Visible && row.Price1_type == money_type_e.gold).MinBy(row => row.Price1_value);
        gamegoods_data? goods = MetaTable.Instance.All<gamegoods_data>().FirstOrDefault(row => row.Type == money_type_e.item && row.Type_value == item);
        UIManager.Instance?.Open(eUI_TYPE.Store, new StoreParam(0, goods?.Store_meta_id ?? product?.Store_meta_id ?? 0));
    }

    /// <summary>Returns the action that sends the request. It uses a copy of the current selection, which may change before the player confirms.</summary>
    Action Order()
    {
        if (Reinforcement.StepOf(Held(ref m_lEquip)) is not { } step) return static () => { };
        (long gear, long stone, int chance) = (m_lEquip, m_lMaterial, Reinforcement.TotalChanceOf(step));
        long guard = m_bProtect ? Guard(step).MaterialItem.DbId : 0;
        return () => EnhanceAttempt.Begin<Message.SmeltingShowEnhanceResult>(
            Window, Id_e.sa_item_enhance, () => NetworkManager.Instance?.cq_item_enhance(gear, stone, guard), gear, [stone],
            run => ShowResult(run, chance), Window.Show);
    }

    public static void ShowResult(EnhanceAttempt run, int chance)
    {
        (int before, int now) = (run.Before.ReinforceLevel, run.After.ReinforceLevel);
        bool good = now > before, great = now > before + 1;
        ItemUpgradeResultUI.Open(good ? eUI_TYPE.ItemUpgradeSuccess : eUI_TYPE.ItemUpgradeFail, new(run)
        {
            Succeeded = good,
            IsCritical = great,
            Chance = chance,
            Word = Text(great ? MORE : good ? IT_HOLDS : NOT_TODAY),
            From = good ? $"+{before}" : "",
            To = good ? $"+{now}" : "",
            UnchangedText = good ? "" : Text(STILL, before),
            ConsolationText = good ? "" : Text(CONSOLATION),
            Changes = Changes(run.Before, run.After),
        });
    }
}
