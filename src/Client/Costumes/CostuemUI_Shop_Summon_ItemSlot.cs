using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>A possible result of a costume gacha in the list.</summary>
public sealed class CostuemUI_Shop_Summon_ItemSlot : Row<CostumeGachaData>
{
    const int DAYS = 20101;

    public TextureWidget m_textureCostume = null!;
    public Label m_labelCostumeName = null!, m_labelCostumeTime = null!;

    /// <summary>The pieces of an outfit; empty if it has only one.</summary>
    public RowPool<CostumeData> m_pieces = null!;

    protected override void Show(CostumeGachaData entry)
    {
        m_labelCostumeName.Text = entry.CostumeGachaPreview.Previews_name;
        long left = entry.ProductInfo.End_date - TimeManager.ServerTicks;
        m_labelCostumeTime.Text = entry.ProductInfo.End_date == 0 ? "" : LocalizeText.Translation(DAYS, (int)TimeSpan.FromTicks(Math.Max(0, left)).TotalDays);
        CostumeData[] pieces = [.. entry.CosutmeMetas.Select(piece => new CostumeData([piece]))];
        m_textureCostume.mainTexture = ItemManager.GetIconTexture(
            entry.CostumeGachaPreview.Previews_image + ItemManager.GetIconEnding(pieces.FirstOrDefault()?.Item));
        m_pieces.Fill(pieces.Length > 1 ? pieces : []);
    }
}
