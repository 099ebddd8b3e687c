/*
 * Shows one item of a list that reuses its cells. UpdateData keeps the data it is given and Index
 * reads from them, so a cell shows another item once it gets other data.
 */
using ardo_define;
using Ardo.Items;

namespace Ardo.Gallery.Sheets;

/// <summary>A cell with an item slot, whose count shows the cell's index.</summary>
public sealed class GridsCell : UIReuseScrollViewCell
{
    static readonly int[] s_things = [SampleGame.Potion, SampleGame.Tonic, 30000032, 30000033, 30000034];

    public Node m_place = null!;

    readonly ItemSlotUser m_slot = new();
    IReuseCellData? m_thing;

    public override int Index => m_thing?.Index ?? -1;

    public override void UpdateData(IReuseCellData CellData)
    {
        m_thing = CellData;
        // Needs m_thing set first, as Index is -1 without it. A square leaves 0, 1, 2 or 4 when
        // divided by 7, so the grades are 1, 2, 3 and 5: index 5 gives 25 % 7 = 4, so grade 5.
        m_slot.GetItemSlotUI(m_place)!.Set(s_things[Index % s_things.Length], (ItemGrade_e)(1 + (Index * Index % 7 % 6)), 0, Index + 1);
    }

    public sealed class Thing : IReuseCellData
    {
        public int Index { get; set; }
    }
}
