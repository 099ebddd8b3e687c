using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

/// <summary>Shows the name and the stats of a plate.</summary>
public sealed class PlateUI_ItemInfo : Component
{
    public Node? m_objNone;
    public Label m_labelItemName = null!;
    public TextureWidget? m_texPlate;
    public RowPool<PlateStat> m_grid = null!;

    /// <summary>Shows a plate, or nothing for null. With <paramref name="other"/>, the stats also show the differences from that plate.</summary>
    public void SetInfo(item_data? plate, item_data? other = null)
    {
        m_objNone?.Active = plate is null;
        m_labelItemName.Text = plate?.ItemName.Replace("%n", "") ?? "";
        m_texPlate?.mainTexture = ItemManager.GetIconTexture(plate);
        m_labelItemName.Color = GameDataFunc.GetItemGradeColor(plate?.Grade ?? 0);
        m_grid.Fill(PlateValues.Of(plate, other));
    }
}
