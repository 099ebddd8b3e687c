using Ardo.Data;
using ardo_msg_inventory;
using costume_meta;

namespace Ardo.Costumes;

/// <summary>A place of the body with the clothes in it; without them its sign.</summary>
public sealed class CostumeSlot : Component
{
    const float COVERED = 0.5f, PUT_ON = 1.25f, PUT_ON_SECONDS = 0.3f;

    public costume_equip_index_e m_eType;
    public Sprite m_spFrame = null!, m_sign = null!, m_objSelect = null!;
    public TextureWidget m_texture = null!;

    costume_data? m_costume;
    Action<costume_data>? m_onClick;

    /// <param name="costume">What lies there.</param>
    /// <param name="covered">A whole costume leaves no room here.</param>
    /// <param name="chosen">It is the one that the player looks at.</param>
    /// <param name="onClick">What happens when it is pressed.</param>
    public void Set(costume_data? costume, bool covered, bool chosen, Action<costume_data>? onClick)
    {
        bool changed = m_costume != costume;
        (m_costume, m_onClick) = (costume, onClick);
        m_texture.Active = costume is not null;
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

    [Bound]
    void OnClick()
    {
        if (m_costume is { } costume) m_onClick?.Invoke(costume);
    }
}
