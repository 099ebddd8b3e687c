using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using item_meta;

namespace Ardo.Companions;

/// <summary>A pet in the pet shop, with its price, or with a heart if it isn't sold.</summary>
public sealed class PetStoreItem : Row<PetStoreLayer.ItemData>
{
    public ItemSlotUI m_slot = null!;
    public Label m_lName = null!, m_lPrice = null!;
    public Sprite m_sprPrice = null!;

    /// <summary>Shown for pets on sale, for pets that the player owns already, for pets that aren't sold, and for the selected pet.</summary>
    public Node m_objPrice = null!, m_soldOut = null!, m_objByMating = null!, m_selected = null!;

    protected override void Show(PetStoreLayer.ItemData pet)
    {
        if (MetaTable.Instance.Get<item_data>(pet.ItemMetaId) is not { } row) return;
        m_slot.Set(row.Meta_id, row.Grade, 0, 0);
        (m_lName.Text, m_lName.Color) = (row.ItemName, GameDataFunc.GetItemGradeColor(row.Grade));
        bool sold = PetStoreLayer.IsSoldOut(pet.ProductId);
        ProductView? product = ProductView.Of(pet.ProductId);
        m_soldOut.Active = sold;
        m_objPrice.Active = product is not null && !sold;
        m_objByMating.Active = product is null;
        if (product is not { } view) return;
        m_lPrice.Text = UiFormat.Number(view.Row.Price1_value);
        m_sprPrice.SpriteName = GameDataFunc.GetMoneyImgName(view.Row.Price1_type);
    }

    protected override void ShowChosen(bool chosen) => m_selected.Active = chosen;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;
}
