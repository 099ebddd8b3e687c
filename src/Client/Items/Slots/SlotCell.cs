using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows an item of the player in a <see cref="SlotList"/>.</summary>
public sealed class SlotCell : Row<long>, IPress
{
    const float HOLD_SECONDS = 0.5f;

    public ItemSlotUI m_slot = null!;

    /// <summary>Covers an item that can't be selected; null if the template has no cover.</summary>
    public Node? m_block;

    SlotList? m_list;
    Routine? m_hold;
    UiTouch? m_touch;
    bool m_bHeld;

    public void SetBlock(bool blocked) => m_block?.Active = blocked;

    void IPress.OnPress(bool pressed)
    {
        m_hold?.Stop();
        if (!pressed) return;
        (m_touch = UiCamera.Touch)?.ClickNeedsRest = true;
        (m_bHeld, Vector3 place) = (false, Node.Position);
        m_hold = After(HOLD_SECONDS, () => Hold(place), realTime: true);
    }

    protected override void OnCreated()
    {
        m_list = Node.GetAbove<SlotList>();
        // The cell itself handles clicks, so the icon needs no tooltip.
        m_slot.m_tooltip?.Enabled = false;
    }

    protected override void Show(long id)
    {
        if (!ItemManager.GetElement(id, out Item.Element item))
        {
            m_slot.SetEmpty();
            return;
        }
        m_slot.Set(item);
        m_list?.MarkSlot?.Invoke(this, item);
    }

    /// <summary>Marks the selected item, unless the window sets all marks itself by <see cref="SlotList.MarkSlot"/>.</summary>
    protected override void ShowChosen(bool chosen)
    {
        if (m_list?.MarkSlot is null) m_slot.SetSelect(chosen);
    }

    [Bound]
    void OnPress()
    {
        if (!m_bHeld && ItemManager.GetElement(Data, out Item.Element item)) m_list?.Pressed.Invoke(item);
    }

    // Opens the item's details, unless the player is dragging or scrolling, or a guide is running, which the details would cover.
    void Hold(Vector3 place)
    {
        if (m_touch is { Dragging: true } || Node.Position != place || Data == 0 || UIManager.IsGuided) return;
        m_bHeld = true;
        ItemDetail.Look(Data);
    }
}
