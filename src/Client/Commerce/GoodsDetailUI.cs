/*
 * Fills a window with the name, description and remark from a product's table row, which it finds
 * by the meta id in the parameter.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using reward_meta;
using storeproduct_meta;

namespace Ardo.Commerce;

/// <summary>Shows the description of a product.</summary>
public sealed class GoodsDetailUI : UIBase2D, IUIParam<GoodsDetailUI.GoodsDetailParam>
{
    public Label m_lbGoodsName = null!, m_lbDescription = null!, m_lbRemark = null!;

    /// <summary>Slots for the product's contents. They aren't used at present, so they are always hidden.</summary>
    public List<ItemIcon> m_ItemIcons = [];

    public Button m_btnOk = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.GoodsDetail;

    public void Set(GoodsDetailParam param)
    {
        foreach (ItemIcon icon in m_ItemIcons) icon.SetVisible(false);
        // An id without a table row ends here, so the labels keep the texts they had before.
        if (MetaTable.Instance.Get<storeproduct_data>(param.ProductMetaId) is not { } row) return;
        (m_lbGoodsName.Text, m_lbDescription.Text, m_lbRemark.Text) = (row.Name, row.Description, row.Remark ?? "");
        // The reward row is looked up only for this warning; the texts set above stay as they are.
        if (MetaTable.Instance.Get<reward_data>(row.Reward_meta_id) is null) Log.Warning($"[Store] Unknown Reward Group : {row.Reward_meta_id}");
    }

    public readonly record struct GoodsDetailParam(int ProductMetaId);
}
