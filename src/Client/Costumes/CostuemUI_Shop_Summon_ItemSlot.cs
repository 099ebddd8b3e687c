/*
 * Fills one list row from a gacha entry, combining the gacha's own table row, the preview for a
 * character and the server's dates. Pooled rows are reused, so each call sets every widget, with
 * empty values where nothing applies.
 */
using Ardo.Items;
using Ardo.Ui;
using costumegacha_meta;

namespace Ardo.Costumes;

/// <summary>A possible result of a costume gacha in the list.</summary>
public sealed class CostuemUI_Shop_Summon_ItemSlot : Row<CostumeGachaData>
{
    public TextureWidget m_textureCostume = null!;
    public Label m_labelCostumeName = null!, m_labelCostumeTime = null!;

    /// <summary>The pieces of an outfit; empty if it has only one.</summary>
    public RowPool<CostumeData> m_pieces = null!;

    protected override void Show(CostumeGachaData entry)
    {
        costumegacha_data trunk = entry.CostumeGachaMetaData;
        m_labelCostumeName.Text = trunk.Costumegacha_type is costumegacha_type_e.limit or costumegacha_type_e.chanceup
            ? trunk.Meta_name : entry.CostumeGachaPreview.Previews_name;
        long end = entry.ProductInfo.End_date;
        // An end date of 0 means no limit, so no remaining time is shown.
        m_labelCostumeTime.Text = end == 0 ? "" : UiFormat.TimeLeft(TimeManager.GetRemainTimeSpan(new(end)));
        CostumeData[] pieces = [.. entry.CosutmeMetas.Select(piece => new CostumeData([piece]))];
        // The gacha's main image goes before the preview's. The first piece's item then decides
        // the ending of the icon's name.
        string picture = trunk.Main_image is { Length: > 0 } whole ? whole : entry.CostumeGachaPreview.Previews_image;
        m_textureCostume.mainTexture = ItemManager.GetIconTexture(picture + ItemManager.GetIconEnding(pieces.FirstOrDefault()?.Item));
        m_pieces.Fill(pieces.Length > 1 ? pieces : []);
    }
}
