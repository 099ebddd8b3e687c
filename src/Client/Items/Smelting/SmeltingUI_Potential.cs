/*
 * Lets the player pick items as food for one potential and sends them in a request to raise its
 * level. Choose sets the potential, and Press or ChooseAll then fill m_listFood. Level and Chance
 * are worked out anew from these two fields at each read, so no total has to be kept in step.
 * UpdatePreview turns them into the offer, Confirm asks the player, and Order prepares the request
 * that a yes sends. Show then compares levels to tell success from failure, and OnSeen empties the
 * selection.
 */
using ardo_msg;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using money_meta;
using potential_meta;

namespace Ardo.Items;

/// <summary>Feeds a potential with old equipment and special items. Each item increases the chance of raising its level.</summary>
public sealed class SmeltingUI_Potential(SmeltingUI window) : SmeltingUI_Form(window)
{
    /// <summary>
    /// These are ids of texts, not limits; the thresholds, such as a chance of 100, stand in the
    /// methods.
    /// </summary>
    const int MATERIALS = 78271, ACTION = 78272, FAILURE_COST = 78273, NO_MATERIAL = 57163, TOO_YOUNG = 22645, TOO_LITTLE = 900996615;
    const int CONFIRM_FEED = 22646, CONFIRM_FEED_RARE = 22647, WOULD_BRING = 78279, NOTHING_FITS = 57351;
    const int GROWN = 78275, NOT_GROWN = 78276, STILL = 78277, CONSOLATION = 78278, LEVEL = 78270;

    /// <summary>Ids of the selected items; an id occurs once for each item of a stack.</summary>
    readonly List<long> m_listFood = [];

    /// <summary>
    /// Clear leaves this field alone. While it is null, Level is null and Chance is 0, so no item
    /// is shown or can be selected.
    /// </summary>
    potential_data? m_potential;

    /// <summary>The selected potential; null until one is selected.</summary>
    public potential_data? Chosen => m_potential;

    public override IReadOnlyList<int> Lists { get; } = [MATERIALS];

    /// <summary>
    /// Shows doesn't look at Window.AllView, so a switch for it would change nothing here.
    /// </summary>
    public override bool HasAllView => false;

    public override void Clear() => m_listFood.Clear();

    /// <summary>
    /// Starts with the first potential each time, or with none if the player has no potentials; an
    /// earlier choice isn't kept.
    /// </summary>
    public override void Opened() => Choose(Potentials.All.FirstOrDefault());

    /// <summary>Selects a potential and clears the selected items.</summary>
    public void Choose(potential_data? potential)
    {
        m_potential = potential;
        // The old selection can't be kept, because both the items that fit and the chance they
        // give depend on the potential.
        Clear();
    }

    public override bool Shows(Item.Element item) => m_potential is { } potential && Potentials.CanFeed(item, potential);

    public override bool IsChosen(Item.Element item) => m_listFood.Contains(item.DbId);

    /// <summary>
    /// Only the lock is checked here. Press itself reports an item that adds too little or a chance
    /// that is already full.
    /// </summary>
    public override int SelectionProblem(Item.Element item) => item.Lock ? IN_USE : 0;

    /// <summary>Sorts the least valuable items first.</summary>
    public override int Compare(Item.Element one, Item.Element other) =>
        (one.Meta.Potential_acc_exp, other.DbId).CompareTo((other.Meta.Potential_acc_exp, one.DbId));

    public override void Mark(SlotCell cell, Item.Element item)
    {
        cell.m_slot.OnSetRatio(Level is not null, Level is { } level ? Potentials.ChanceOf(item, level) : 0);
        cell.m_slot.SetSocket(false);
    }

    /// <summary>Selects or deselects an item. Of a stack, only as many are selected as are needed.</summary>
    public override void Press(Item.Element item)
    {
        // A second press takes out all units of the stack at once and ends here, without a
        // message.
        if (m_listFood.RemoveAll(id => id == item.DbId) > 0 || Level is not { } level) return;
        int each = Potentials.ChanceOf(item, level);
        // Chance is summed again before each unit, so adding stops at the first unit that reaches
        // 100. With 30 for each unit and a stack of 5, four units are selected, for a sum of 120.
        if (each < 1 || Chance >= 100) InGameNoticeUI.ShowFeedbackMessage(Text(each < 1 ? TOO_LITTLE : ENOUGH));
        else for (int i = 0; i < item.Count && Chance < 100; i++) m_listFood.Add(item.DbId);
        if (IsTooYoung) InGameNoticeUI.ShowFeedbackMessage(Text(TOO_YOUNG));
    }

    public override void RemoveItem() => Clear();

    /// <summary>Selects the least valuable items that the filter allows until the chance is 100 %.</summary>
    public void ChooseAll()
    {
        // Items that the player selected by hand are dropped, too; the automatic selection starts
        // from nothing.
        Clear();
        if (Level is not { } level) return;
        int sum = 0;
        // Special feeding items come before equipment.
        foreach (Item.Element item in DataManager.Instance.Access<Item>().Elements
            .Where(item => Shows(item) && !item.Lock && !ItemEnhancements.IsEnhanced(item) && SmeltingUI_PotentialFilter.Allows(item))
            .OrderByDescending(item => item.AbilityMeta.Item_type).ThenBy(item => item.AbilityMeta.Grade).ThenBy(item => item.AbilityMeta.Potential_acc_exp)
            .ThenByDescending(item => item.DbId))
        {
            int each = Potentials.ShareOf(item, level);
            // The sum grows after each added unit, so the last one can take it past 100. Items
            // whose share is 0 are left out.
            for (int i = 0; each > 0 && i < item.Count && sum < 100; i++, sum += each) m_listFood.Add(item.DbId);
        }
        // Below 100 the excess is negative, so no item is taken out.
        TakeOutWhatIsTooMuch(level, sum - 100);
        // The request lists the most valuable items first.
        m_listFood.Reverse();
        if (m_listFood.Count == 0) InGameNoticeUI.ShowFeedbackMessage(Text(NOTHING_FITS));
        else if (IsTooYoung) InGameNoticeUI.ShowFeedbackMessage(Text(TOO_YOUNG));
    }

    public override EnhancePreview UpdatePreview()
    {
        if (m_potential is not { } potential) return new();
        // Chance counts a missing item as 0 anyway, but Order copies the list as it stands and
        // would send the ids of missing items, too.
        RemoveMissing(m_listFood);
        int number = Potentials.LevelOf(potential), chance = Chance;
        (PotentialLevelData? now, PotentialLevelData? next) = (Level, Potentials.At(potential, number + 1));
        // Without food the price is 0, which the check for enough gold below also uses; the
        // preview then shows no price at all.
        int price = now is null || chance == 0 ? 0 : Potentials.PriceOf(chance, now);
        // If there is no next level, the chance, price and target level are left empty, and the
        // stats are compared with themselves, so they show no change.
        return new()
        {
            Sign = Potentials.IconOf(potential),
            Title = potential.Meta_name ?? "",
            Chance = next is null ? null : chance,
            From = Text(LEVEL, number),
            To = next is null ? "" : $"{number + 1}",
            Changes = Changes(now, next ?? now),
            FailureText = next is null || chance >= 100 ? "" : Text(FAILURE_COST),
            Price = next is null || chance == 0 ? null : price,
            Action = Text(ACTION),
            DisabledReason = EnhancePreview.FirstOf(
                (next is null, Text(AT_ITS_HEIGHT)),
                (IsTooYoung, Text(TOO_YOUNG)),
                (chance == 0, Text(NO_MATERIAL)),
                (!InventoryManager.CheckEnoughPrice(money_type_e.gold, price), GameDataFunc.GetShortagePriceMsg(money_type_e.gold, price))),
        };
    }

    public override void Confirm()
    {
        // One item above magic grade is enough for the stronger question.
        bool precious = m_listFood.Exists(id => ItemManager.GetElement(id, out Item.Element item) && item.AbilityMeta.Grade > ardo_define.ItemGrade_e.Magic);
        // The question names the sell price, because feeding items with the same effect often cost less.
        int gold = m_listFood.Sum(id => ItemManager.GetElement(id, out Item.Element item) && item.Meta.Item_type == item_meta.ItemType_e.EquipNormal
            ? item.AbilityMeta.Sell_price : 0);
        string sale = gold > 0 ? $"{Text(WOULD_BRING, UiFormat.Amount(money_type_e.gold, gold))}\n" : "";
        string question = Text(precious ? CONFIRM_FEED_RARE : CONFIRM_FEED);
        // A warning about lost enhancements takes the place of the sell price. Order runs before
        // the question appears, so a yes sends the selection that the player was asked about.
        if (ItemEnhancements.LossWarning(m_listFood) is { Length: > 0 } words) Ask($"{words}\n{question}", Order());
        else Ask(sale + question, Order());
    }

    /// <summary>Whether the potential has reached the character's level, which is its limit, although it has further levels.</summary>
    bool IsTooYoung => m_potential is { } potential && Potentials.LevelOf(potential) >= (DataManager.Instance.Player?.Level ?? 0)
        && Potentials.At(potential, Potentials.LevelOf(potential) + 1) is not null;

    /// <summary>
    /// Row of the current level, not of the next one; chances and prices are calculated from it. It
    /// can be null even with a potential, if there is no row for its level.
    /// </summary>
    PotentialLevelData? Level => m_potential is { } potential ? Potentials.At(potential, Potentials.LevelOf(potential)) : null;

    /// <summary>
    /// Adds up one share for each list entry, so a stack counts once for each selected unit. The
    /// sum isn't capped and can exceed 100; Order caps it for the result window.
    /// </summary>
    int Chance => Level is not { } level ? 0 : m_listFood.Sum(id => ItemManager.GetElement(id, out Item.Element item) ? Potentials.ChanceOf(item, level) : 0);

    /// <summary>
    /// Goes through the stats of the new level only, so a stat that just the old level has gets no
    /// line. A stat that is new at this level is compared with 0.
    /// </summary>
    static List<StatLine> Changes(PotentialLevelData? now, PotentialLevelData? then)
    {
        Dictionary<ardo_define.StatType_e, int> before = Stat.GetDicStatValue(now?.Ability_meta_id ?? 0);
        return [.. Stat.GetDicStatValue(then?.Ability_meta_id ?? 0).Select(stat => new StatLine(stat.Key, "", stat.Value, before.GetValueOrDefault(stat.Key)))];
    }

    /// <summary>
    /// Goes from the last added item to the first and takes out each one that the excess still
    /// covers, so the sum never falls below 100. Shares of 5, 20, 30 and 60 make 115, an excess of
    /// 15: 60, 30 and 20 stay, 5 goes, and 110 remain. Going backwards keeps the remaining indexes
    /// valid after RemoveAt.
    /// </summary>
    void TakeOutWhatIsTooMuch(PotentialLevelData level, int excess)
    {
        for (int i = m_listFood.Count - 1; i >= 0; i--)
        {
            int share = ItemManager.GetElement(m_listFood[i], out Item.Element item) ? Potentials.ShareOf(item, level) : 0;
            if (share > excess) continue;
            excess -= share;
            m_listFood.RemoveAt(i);
        }
    }

    /// <summary>Returns the action that sends the request. It uses a copy of the current selection, which may change before the player confirms.</summary>
    Action Order()
    {
        if (m_potential is not { } potential) return static () => { };
        (int before, int chance, List<long> food) = (Potentials.LevelOf(potential), Math.Min(100, Chance), [.. m_listFood]);
        // Passes 0 where the other pages pass the id of the enhanced item, because a potential
        // isn't an item.
        return () => EnhanceAttempt.Begin<Message.SkillPotentialLevelUp>(
            Window, Id_e.sa_potential_up, () => NetworkManager.Instance?.cq_potential_up(potential.Meta_id, food), 0, food,
            run => Show(run, potential, before, chance), OnSeen);
    }

    void OnSeen()
    {
        // Clears before the window is shown again, so that the used items are no longer selected.
        // The potential stays selected for another attempt.
        Clear();
        Window.Show();
    }

    /// <summary>
    /// Reads the level anew, so the potential's data must be up to date when this runs. From 4 to 5
    /// is a success; if it is still 4, the attempt failed and both sides of the stat comparison use
    /// the same row.
    /// </summary>
    static void Show(EnhanceAttempt run, potential_data potential, int before, int chance)
    {
        int now = Potentials.LevelOf(potential);
        bool good = now > before;
        ItemUpgradeResultUI.Open(good ? eUI_TYPE.PotentialPopUp : eUI_TYPE.PotentialPopUp_Fail, new(run)
        {
            Succeeded = good,
            Chance = chance,
            Sign = Potentials.IconOf(potential),
            Name = potential.Meta_name ?? "",
            Word = Text(good ? GROWN : NOT_GROWN),
            From = good ? Text(LEVEL, before) : "",
            To = good ? Text(LEVEL, now) : "",
            UnchangedText = good ? "" : Text(STILL, before),
            ConsolationText = good ? "" : Text(CONSOLATION),
            Changes = Changes(Potentials.At(potential, before), Potentials.At(potential, now)),
        });
    }
}
