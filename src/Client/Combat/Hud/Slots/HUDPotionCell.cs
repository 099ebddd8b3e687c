using System.Globalization;
using Ardo.Data;
using Ardo.Items;

namespace Ardo.Combat;

/// <summary>One potion in a selection panel.</summary>
public sealed class HUDPotionCell : Component
{
    public Button m_btnItem = null!;
    public ItemIcon m_icon = null!;
    public Label m_lbCount = null!;

    /// <summary>Marks the potion that is in the slot.</summary>
    public Sprite m_sprUsed = null!;

    /// <summary>Marks the potion that the player has selected with the controller.</summary>
    public Node m_objReached = null!;

    long m_lDbId;

    public void Initialize(Action<long> onClick) => m_btnItem.Clicked.Add(() => onClick(m_lDbId));

    public void Set(Item.Element element)
    {
        m_lDbId = element.DbId;
        m_icon.Set(element);
        m_lbCount.Text = element.Count.ToString(CultureInfo.InvariantCulture);
        m_sprUsed.Active = element.IsEquipped;
    }
}
