/*
 * Fills a shop window for the category given to Set. The product list and the NPC's decoration are
 * independent: m_baseLayer requests the products from the server, while SetStore reads texts,
 * textures, title and assets from the local meta tables.
 */
using Ardo.Assets;
using Ardo.Data;
using Ardo.Ui;
using npc_meta;
using store_meta;

namespace Ardo.Commerce;

/// <summary>The shop of one category, with a picture and a greeting of its NPC.</summary>
public sealed class SimpleStoreUI : UIBaseMenuCommon, IUIParam<StoreCommonParam>
{
    public StoreBaseLayer m_baseLayer = null!;
    public TextureWidget m_texBg = null!, m_texNpc = null!;
    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbLine = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.StoreCommon;

    public void Set(StoreCommonParam param)
    {
        // Requests the products now if the list is visible, otherwise when it is shown.
        m_baseLayer.SetCategory(param.category);
        SetStore(param.category);
    }

    /// <summary>Returns the part of a texture that shows an NPC, as some textures contain two NPCs side by side.</summary>
    public static Rect GetNPCRect(TextureRect_e rect) => rect switch
    {
        TextureRect_e.LEFT => new(0, 0, 0.49f, 1),
        TextureRect_e.RIGHT => new(0.5f, 0, 0.49f, 1),
        _ => new(0, 0, 1, 1),
    };

    void SetStore(store_category_e category)
    {
        // Takes the first entry of the first row of this category that has any. Without one, the
        // window keeps its previous decoration, but the products still load.
        if (MetaTable.Instance.All<store_data>()
            .FirstOrDefault(row => row.Type == category && row.Store_infos is { Count: > 0 })?.Store_infos[0] is not { } keeper) return;
        (m_lbName.Text, m_lbLine.Text, m_sprIcon.SpriteName) = (keeper.Npc_name, keeper.Npc_description, keeper.Icon_name ?? "");
        m_texBg.mainTexture = Load(keeper.Bg_path);
        // Hides the background widget if there is no texture to draw.
        m_texBg.Active = m_texBg.mainTexture is not null;
        m_texNpc.mainTexture = Load(keeper.Npc_path);
        m_texNpc.UvRect = GetNPCRect(keeper.Npc_rect);
        ChangeTitle(keeper.Shop_title);
        ChangeAssets(keeper.Asset_type);
    }

    static Texture? Load(string? path) => string.IsNullOrEmpty(path) ? null : RuntimeObjectManager.Instance?.Load<Texture>(path);
}
