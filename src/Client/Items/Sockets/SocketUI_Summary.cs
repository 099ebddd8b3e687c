/*
 * Gathers the socket items in the worn equipment into rows and lists them in two blocks, sets
 * first. Open activates the window and calls Refresh, which takes its rows from Collect, splits
 * them by SetId and lets Block put a heading before each part.
 */
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Overview of all inserted socket items and their set effects.</summary>
public sealed class SocketUI_Summary : Component
{
    const int SETS = 50878, TOGETHER = 50879, JEWELS = 50880, EACH = 50881, NONE_AWAKE = 78659, NO_JEWELS = 78618;

    public Node m_objDetail = null!;
    public RowPool<SocketItemSummary> m_rows = null!;
    public Label m_labelCombatPower = null!;

    public bool IsOpen => m_objDetail.Active;

    /// <summary>Returns the set effects, followed by the socket items in the order of the equipment slots.</summary>
    public static List<SocketItemSummary> Collect()
    {
        List<(Item.Element Jewel, Item.Element Gear, bool Rests)> jewels =
            [.. EquippedItems.All.Select(gear => (Jewel: SocketItems.SocketItemOf(gear), gear, EquippedItems.IsInactiveWeapon(gear)))
                .Where(one => one.Jewel.IsValid)];
        // Awaken is the grouping key and becomes SetId; item rows get SetId 0, which Refresh
        // relies on. Awaken values 7, 7 and 0 give one set row (7, 2) and three item rows.
        return
        [
            .. jewels.Where(one => one.Jewel.Awaken != 0).GroupBy(one => one.Jewel.Awaken)
                .Select(watch => new SocketItemSummary(watch.Key, watch.Count(), default)),
            .. jewels.Select(one => new SocketItemSummary(0, 0, one.Jewel, one.Gear, one.Rests)),
        ];
    }

    public void Refresh()
    {
        if (!IsOpen) return;
        List<SocketItemSummary> rows = Collect();
        ILookup<bool, SocketItemSummary> blocks = rows.ToLookup(row => row.SetId != 0);
        m_rows.Fill([.. Block(SETS, blocks[true].Any() ? TOGETHER : NONE_AWAKE, blocks[true]),
            .. Block(JEWELS, blocks[false].Any() ? EACH : NO_JEWELS, blocks[false])]);
        // Sums the collected rows without the headings, whose BlockPower would count everything
        // twice.
        m_labelCombatPower.Text = UiFormat.Number(rows.Sum(row => row.Power));
    }

    /// <summary>
    /// An empty block still gets its heading, which then carries the "none" text.
    /// </summary>
    static IEnumerable<SocketItemSummary> Block(int title, int words, IEnumerable<SocketItemSummary> rows) =>
        rows.Prepend(new() { Heading = (title, words), BlockPower = rows.Sum(row => row.Power) });

    public void Open()
    {
        // Must precede Refresh, which returns at once while the window is inactive.
        m_objDetail.Active = true;
        Refresh();
    }

    [Bound]
    public void OnClickClose() => m_objDetail.Active = false;
}
