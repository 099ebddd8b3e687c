/*
 * Runs polishing in two rounds. Confirm() requests new options for the selected socket item and
 * sends the locked grades; the result waits in WorkingRandomOption until Confirm(bool) accepts or
 * rejects it. While it waits, UpdatePreview blocks another round and drops the locks. SocketUI
 * calls Finish when the upgrade is reported complete, which logs an accepted change. The locks
 * exist only in m_held until a request is sent, and each change to them by a click shows the
 * window again.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg;
using item_meta;
using itemgrind_meta;

namespace Ardo.Items;

/// <summary>Replaces the random options of a socket item, except for locked ones. The player then accepts or rejects the new options.</summary>
public sealed class SocketUI_Polishing(SocketUI window) : SocketUI_Form(window)
{
    const int CHOOSE_SOCKET_ITEM = 78632, ACTION = 78633, SHORT_OF_STONES = 23470, SHORT_OF_LOCKS = 23471, ALL_HELD = 78634, WAITS = 78635, NOTHING = 78636;
    const int HOLD = 23472, HOLD_IT = 23473;
    const string m_strPrefName = "SOCKET_POLISHING";
    const ItemGrade_e FIRST = ItemGrade_e.Magic;

    /// <summary>
    /// Grades whose options are locked for the next request. Clear empties the set, so locks don't
    /// carry over to another selection.
    /// </summary>
    readonly HashSet<ItemGrade_e> m_held = [];

    /// <summary>State of the socket item before its new options were accepted, for the event log.</summary>
    Item.Element m_before;

    /// <summary>Whether new options wait to be accepted or rejected.</summary>
    public bool IsWaiting => Held(ref m_lSocket) is { IsValid: true, WorkingRandomOption.Count: > 0 };

    /// <summary>The random options of the selected socket item, one for each grade.</summary>
    public List<SocketItemOption> Options
    {
        get
        {
            Item.Element jewel = Held(ref m_lSocket);
            if (!jewel.IsValid) return [];
            (List<RandomOption> now, List<RandomOption> then) = (jewel.RandomOption, jewel.WorkingRandomOption);
            // The place in both option lists is the distance of the grade from FIRST. For a socket
            // item one grade above FIRST, places 0 and 1 are open and place 1 is the newest. A
            // place beyond the end of a list gives null, which the row shows as a missing option.
            return [.. Enumerable.Range(0, SocketItems.FinestGrade - FIRST + 1).Select(place => new SocketItemOption(
                FIRST + place, jewel.AbilityMeta.Grade >= FIRST + place, now.ElementAtOrDefault(place), then.ElementAtOrDefault(place),
                jewel.AbilityMeta.Grade == FIRST + place, m_held.Contains(FIRST + place)))];
        }
    }

    /// <summary>Combat power of the socket item, and its change by the new options.</summary>
    public (int Now, int Change) Power
    {
        get
        {
            Item.Element jewel = Held(ref m_lSocket);
            if (!jewel.IsValid) return default;
            int now = jewel.GetRandomOptionPower(), then = jewel.WorkingRandomOption.Sum(option => option.Cp);
            // The change can be negative. With a base of 100, present options worth 20 and new
            // ones worth 35, this returns (120, 15); if nothing waits, the change is 0 rather than
            // -20.
            return (jewel.GetBaseCombatPower() + now, IsWaiting ? then - now : 0);
        }
    }

    static ConfigManager.Config Rules => ConfigManager.Instance.config;

    /// <summary>
    /// The number of lock items in the inventory, not the number of locked options, which is
    /// m_held.Count.
    /// </summary>
    static int HeldLocks => InventoryManager.GetInventoryItemCount(Rules.grind_lock_item_meta_id);

    public override void Clear()
    {
        base.Clear();
        m_held.Clear();
    }

    public override EnhancePreview UpdatePreview()
    {
        Item.Element jewel = Held(ref m_lSocket);
        if (!jewel.IsValid || GrindOf(jewel) is not { } grind) return new() { Title = Text(CHOOSE_SOCKET_ITEM), Action = Text(ACTION),
            DisabledReason = Text(NOTHING) };
        // The locks last until there are new options, so a refused request keeps them.
        if (IsWaiting) m_held.Clear();
        // Counted after the locks may have been cleared, so waiting options show a lock cost of 0.
        // Otherwise each locked option costs the full amount: 2 locks at 3 items each need 6.
        int stones = InventoryManager.GetInventoryItemCount(grind.Need_item_meta_id), locks = m_held.Count * Rules.grind_lock_item_need_count;
        // At least one option must stay unlocked. A socket item one grade above FIRST has 1 + 1 =
        // 2 open places, so a second lock disables the action.
        return new()
        {
            TargetItem = jewel,
            Title = SocketItems.NameOf(jewel),
            Materials =
            [
                new(default, NameOf(grind.Need_item_meta_id), grind.Need_item_count, stones, grind.Need_item_meta_id),
                new(default, NameOf(Rules.grind_lock_item_meta_id), locks, HeldLocks, Rules.grind_lock_item_meta_id),
            ],
            Money = grind.Need_money_type,
            Price = grind.Need_money_value,
            Action = Text(ACTION),
            DisabledReason = EnhancePreview.FirstOf(
                (IsWaiting, Text(WAITS)),
                (!InventoryManager.CheckEnoughPrice(grind.Need_money_type, grind.Need_money_value),
                    GameDataFunc.GetShortagePriceMsg(grind.Need_money_type, grind.Need_money_value)),
                (stones < grind.Need_item_count, Text(SHORT_OF_STONES)),
                (HeldLocks < locks, Text(SHORT_OF_LOCKS)),
                (m_held.Count >= jewel.AbilityMeta.Grade - FIRST + 1, Text(ALL_HELD))),
        };
    }

    /// <summary>
    /// Sends the locked grades in ascending order, since a HashSet guarantees none.
    /// </summary>
    public override void Confirm() => NetworkManager.Instance?.cq_grind(m_lSocket, [.. m_held.Order()]);

    /// <summary>Accepts or rejects the new options.</summary>
    public void Confirm(bool apply)
    {
        if (!IsWaiting) return;
        // Must be read before the request, while the item still has its old options. Rejecting
        // stores default, so Finish then writes no log entry.
        m_before = apply ? Held(ref m_lSocket) : default;
        NetworkManager.Instance?.cq_grind_option(m_lSocket, apply);
    }

    /// <summary>Writes the accepted options to the event log.</summary>
    public void Finish()
    {
        if (m_before.IsValid) World.EventLogManager.ItemUpgradeLog(Id_e.sa_grind_option, m_before);
        // Reset so that a later completion message doesn't log the same change again.
        m_before = default;
    }

    /// <summary>Unlocks an option, or locks it after a confirmation.</summary>
    public void OnClickLock(ItemGrade_e option)
    {
        // What remains after the locks already chosen: 5 items with 2 locks at 2 each leave 1. The
        // popup receives this number.
        int needed = Rules.grind_lock_item_need_count, left = HeldLocks - (m_held.Count * needed);
        // Unlocking needs no question, as lock items aren't spent by choosing a lock here.
        if (m_held.Remove(option)) Window.Show();
        else if (!PopUpUseItemUI.IsSilentToday(m_strPrefName) && MetaTable.Instance.Get<item_data>(Rules.grind_lock_item_meta_id) is { } item)
            UIManager.Instance?.Open<PopUpUseItemUI, PopUpUseItemUI.Param>(eUI_TYPE.PopupUseItem, new(
                Text(HOLD), Text(HOLD_IT, item.ItemName, needed), item, left, needed, m_strPrefName, () => Hold(option)));
        else if (HeldLocks >= needed) Hold(option);
        else InGameNoticeUI.ShowFeedbackMessage(Text(SHORT_OF_LOCKS));
    }

    /// <summary>
    /// Below FIRST no place for an option is open, so there would be nothing to replace.
    /// </summary>
    protected override int SocketItemProblem(Item.Element jewel) => jewel.AbilityMeta.Grade >= FIRST && GrindOf(jewel) is not null ? 0 : NOTHING;

    void Hold(ItemGrade_e option)
    {
        m_held.Add(option);
        Window.Show();
    }

    /// <summary>
    /// Extra_value2 is read as a grind id only if Extra_type2 says so; for other types the result
    /// is null and the item can't be polished.
    /// </summary>
    static itemgrind_data? GrindOf(Item.Element jewel) =>
        jewel.AbilityMeta.Extra_type2 == Extra_Type_e.ItemGrind ? MetaTable.Instance.Get<itemgrind_data>(jewel.AbilityMeta.Extra_value2) : null;

    static string NameOf(int item) => MetaTable.Instance.Get<item_data>(item)?.ItemName ?? "";
}
