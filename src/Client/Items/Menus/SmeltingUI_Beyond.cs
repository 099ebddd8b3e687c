using transcendadd_meta;
using Ardo.Data;

namespace Ardo.Items;

/// <summary>Parts of the smelting page on which gear transcends.</summary>
public static class SmeltingUI_Beyond
{
    /// <summary>A mark on the bar of chances, and the label that tells what is added from there on.</summary>
    public readonly record struct AddTranscendRateData(Node targetObj, Label label);

    /// <summary>Marks on a bar of this width where the next star of transcendence begins, and what it adds.</summary>
    public static void SetTranscendAddRate(IEnumerable<AddTranscendRateData> listObj, int nParentSize)
    {
        transcendadd_data[] rows = [.. MetaTable.Instance.All<transcendadd_data>()];
        IEnumerable<int> steps = Enumerable.Range(0, rows.Length).Where(i => rows[i].Star_count != (i == 0 ? 0 : rows[i - 1].Star_count));
        foreach (((Node mark, Label label), int step) in listObj.Zip(steps))
        {
            mark.LocalPosition = mark.LocalPosition with { X = ((step + 1f) / rows.Length * nParentSize) - (nParentSize / 2) };
            label.Text = $"{rows[step].Add_probability}%";
        }
    }
}
