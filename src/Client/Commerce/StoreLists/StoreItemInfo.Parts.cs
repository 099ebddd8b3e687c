/*
 * Holds the data of a shop cell and the two widgets that draw its price and its mark.
 * StoreItemInfo.UpdateData looks up the product by the id in CellData, then fills the first Price
 * and the Mark. A price goes through either SetValue or SetInAppValue, and SetVisible follows.
 * Cells are reused for other products, so each of these two methods also switches off what the
 * other one shows.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;
using money_meta;
using storeproduct_meta;

namespace Ardo.Commerce;

// The parts of a product cell, and its data.
public partial class StoreItemInfo
{
    /// <summary>A product in the shop list.</summary>
    /// <param name="isGuildItem">Whether it is a product of the guild's shop.</param>
    public sealed record CellData(int Index, int ProductId, bool isGuildItem = false) : IReuseCellData
    {
        /// <summary>
        /// Replaces the init-only property that the record would generate, so that the index can
        /// change after creation.
        /// </summary>
        public int Index { get; set; } = Index;
    }

    public sealed class Price
    {
        static readonly Color s_usual = new(1, 239 / 255f, 197 / 255f), s_reduced = new(242 / 255f, 200 / 255f, 94 / 255f), s_tooDear = new(1,
            176 / 255f, 160 / 255f);

        const int FREE = 82023;

        public Node m_objRoot = null!;
        public Sprite m_spIcon = null!;
        public Label m_lbValue = null!;
        /// <summary>
        /// This and the next two fields may be absent from a cell; assignments to them are then
        /// skipped.
        /// </summary>
        public Node? m_objDiscount;
        public Label? m_lbInAppValue;
        public TextureWidget? m_texIcon;

        public void SetVisible(bool b) => m_objRoot.Active = b;

        /// <summary>Shows a price in game currency or items.</summary>
        public void SetValue(ProductView view)
        {
            // Null for currencies, and also for an item without a meta row; both then use the
            // currency sprite instead of the texture.
            item_data? thing = view.Row.Price1_type == money_type_e.item ? MetaTable.Instance.Get<item_data>(view.Row.Price_item_meta_id) : null;
            m_spIcon.Active = thing is null && !view.IsFree;
            m_spIcon.SpriteName = thing is null ? GameDataFunc.GetMoneyImgName(view.Row.Price1_type) : "";
            m_texIcon?.Active = thing is not null;
            m_texIcon?.mainTexture = ItemManager.GetIconTexture(thing);
            m_lbValue.Active = true;
            m_lbValue.Text = view.IsFree ? LocalizeText.Translation(FREE) : UiFormat.Number(view.Product.Price);
            // Being too dear outranks a discount: with 50 held, a reduced price of 80 gets
            // s_tooDear, but with 80 held it gets s_reduced.
            m_lbValue.Color = view.Held < view.Product.Price && !view.IsFree ? s_tooDear : view.IsDiscounted ? s_reduced : s_usual;
            m_lbInAppValue?.Active = false;
            m_objDiscount?.Active = view.IsDiscounted;
            if (view.IsFree) m_lbValue.Node.LocalPosition = default;
            else m_lbValue.Lead(m_spIcon.Node, m_texIcon?.Node);
        }

        /// <summary>Shows a price in real money.</summary>
        public void SetInAppValue(string text, bool bDiscount)
        {
            m_lbInAppValue?.Active = true;
            m_lbInAppValue?.Text = text;
            m_lbInAppValue?.Color = bDiscount ? s_reduced : s_usual;
            m_objDiscount?.Active = bDiscount;
            m_spIcon.Active = m_lbValue.Active = false;
            m_texIcon?.Active = false;
        }
    }

    /// <summary>The label for new or popular products.</summary>
    public sealed class Mark
    {
        const int HOT = 900972823, NEW = 900972824, BEST = 900972825;

        public Node? m_objRoot;
        public Sprite? m_spMark;
        public Label? m_lbMark;

        public void SetValue(Mark_e eMark)
        {
            m_objRoot?.Active = eMark != 0;
            (string sprite, int text) = eMark switch
            {
                Mark_e.Hot => ("icon_mark_hot", HOT),
                Mark_e.Recommend => ("icon_mark_best", BEST),
                Mark_e.New => ("icon_mark_new", NEW),
                _ => ("", 0),
            };
            // Mark 0 ends here: the root is already hidden, so the old sprite and text may stay.
            if (text == 0) return;
            m_spMark?.SpriteName = sprite;
            m_lbMark?.Text = LocalizeText.Translation(text);
        }
    }
}
