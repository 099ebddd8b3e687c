using Ardo.Data;
using Ardo.Net;
using Ardo.World;
using item_meta;

namespace Ardo.Combat;

/// <summary>The name of an item that a player shows to others, in a bubble above that player's head. A click opens the item's details.</summary>
public sealed class UnitProudItem : UnitHudItem
{
    const float SHOW_TIME = 10, LATEST = 15;

    public Label m_lbItemName = null!;
    public WorldButton m_btnProudInfo = null!, m_btnClose = null!;

    bool IsMine => UnitManager.Instance?.IsPc(UnitInstantId) == true;

    /// <summary>
    /// Shows the item. The player's own bubble closes after <see cref="SHOW_TIME"/> seconds. Another player's bubble closes when the server says so, or after
    /// <see cref="LATEST"/> seconds.
    /// </summary>
    public void Set(int nUnitInstantId, int nItemMetaId)
    {
        if (MetaTable.Instance.Get<item_data>(nItemMetaId) is not { } row || !InitUnit(nUnitInstantId))
        {
            RemoveItem();
            return;
        }
        m_btnClose.Node.Active = IsMine;
        SetLifeTime(IsMine ? SHOW_TIME : LATEST);
        m_lbItemName.Text = row.ItemName ?? "";
    }

    protected override void OnTimeOver()
    {
        if (IsMine) OnClickClose();
        else base.OnTimeOver();
    }

    [Bound]
    void OnClickProudInfo() => NetworkManager.Instance?.cq_proud_item_info(UnitInstantId);

    [Bound]
    void OnClickClose()
    {
        if (!IsMine) return;
        NetworkManager.Instance?.cq_proud_item(0);
        RemoveItem();
    }
}
