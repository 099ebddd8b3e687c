using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows one of several equal items. The player selects which item to register.</summary>
public sealed class CollectionBookCopy : Row<long>
{
    public ItemSlotUI m_slot = null!;

    protected override void OnCreated() => m_slot.m_tooltip?.Enabled = false;

    protected override void Show(long id) => m_slot.Set(id);

    /// <summary>Selects the item and shows its details. The player should check them, because registering removes the item from the inventory.</summary>
    [Bound]
    void OnClickCopy()
    {
        Choose();
        ItemDetail.Look(Data);
    }

    protected override void ShowChosen(bool chosen) => m_slot.SetSelect(chosen);
}
