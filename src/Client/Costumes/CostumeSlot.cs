using Ardo.Data;
using Ardo.Items;
using ardo_msg_inventory;
using costume_meta;
using money_meta;

namespace Ardo.Costumes;

/// <summary>A costume slot of the character, with its costume or an icon for the empty slot.</summary>
public sealed class CostumeSlot : Component
{
    const float COVERED = 0.5f, PUT_ON = 1.25f, PUT_ON_SECONDS = 0.3f;

    public costume_equip_index_e m_eType;
    public Sprite m_spFrame = null!, m_sign = null!, m_objSelect = null!;
    public TextureWidget m_texture = null!;

    /// <summary>Shown in shops.</summary>
    public PriceAsset m_priceAsset = null!;

    /// <summary>Takes the costume off.</summary>
    public Button m_btnClose = null!;

    costume_data? m_costume;
    Action<costume_data>? m_onClick, m_onClose;

    /// <param name="costume">The costume in the slot; null for none.</param>
    /// <param name="covered">Whether a costume in another slot also occupies this slot.</param>
    /// <param name="chosen">Whether the costume is selected.</param>
    /// <param name="onClick">Called with the costume when the slot is clicked.</param>
    /// <param name="onClose">Called with the costume when its cross is clicked; null for no cross.</param>
    public void Set(costume_data? costume, bool covered, bool chosen, Action<costume_data>? onClick, Action<costume_data>? onClose)
    {
        bool changed = m_costume != costume;
        (m_costume, m_onClick, m_onClose) = (costume, onClick, onClose);
        m_btnClose.Active = costume is not null && onClose is not null;
        m_texture.Active = costume is not null;
        m_priceAsset.Node.Active = false;
        m_sign.Active = costume is null;
        m_sign.SpriteName = GameDataFunc.GetIconExchangeName(m_eType, DataManager.Instance.Player?.JobType ?? 0);
        m_objSelect.Active = chosen;
        Node.Get<Widget>()?.Alpha = covered ? COVERED : 1;
        if (costume is null)
        {
            m_spFrame.SpriteName = GameDataFunc.GetItemySlotEmptyBGSpriteName();
            return;
        }
        CostumeUI_ItemSlot.Draw(new([costume]), m_spFrame, m_texture);
        if (changed) Tween.Run(this, PUT_ON, 1, PUT_ON_SECONDS, scale => Node.LocalScale = Vector3.One * scale, name: "worn");
    }

    public void SetPrice(money_type_e money, int price)
    {
        m_priceAsset.Node.Active = true;
        m_priceAsset.Set(money, price);
    }

    [Bound]
    void OnClick()
    {
        if (m_costume is { } costume && Node.Get<ItemTipButton_CostumeExtract>() is not { IsHeld: true }) m_onClick?.Invoke(costume);
    }

    [Bound]
    void OnClickClose() => m_onClose?.Invoke(m_costume!);
}
