/*
 * Hands the collected sets to the existing lists in order, hides the surplus lists, and lets the
 * base class refresh and measure them.
 */
namespace Ardo.Items;

/// <summary>Shows a list of effects for each socket item set that the player wears.</summary>
public sealed class DragonJewelStatInfoGroup : CharacterStatInfoGroup
{
    public override void Refresh()
    {
        List<SocketItemSummary> sets = [.. SocketUI_Summary.Collect().Where(row => row.SetId != 0)];
        foreach ((int i, DragonJewelSetStatList list) in m_statLists.Cast<DragonJewelSetStatList>().Index())
        {
            list.Node.Active = i < sets.Count;
            if (i >= sets.Count || SocketItems.SetOf(sets[i].SetId) is not { } watch) continue;
            (list.ItemSetData, list.StringDragonJewelName) = (watch, watch.ItemsetName);
            list.SetLevel = Math.Min(sets[i].Count, SocketItems.StepCount(watch));
        }
        // Runs last, because the lists build their labels from the set and level assigned above.
        base.Refresh();
    }
}
