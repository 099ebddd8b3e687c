using Ardo.Ui;

namespace Ardo.Items;

/// <summary>One of several alike that could be given to the book.</summary>
public sealed class CollectionBookCopy : Row<long>
{
    public ItemSlotUI m_slot = null!;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;

    protected override void Show(long id) => m_slot.Set(id);

    /// <summary>What goes into the book is gone, so the player sees first what it is.</summary>
    [Bound]
    void OnClickCopy()
    {
        Choose();
        ItemDetail.Show(Data);
    }

    protected override void ShowChosen(bool chosen) => m_slot.SetSelect(chosen);
}
