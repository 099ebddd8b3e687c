using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>A grid of clickable costumes.</summary>
public class CostumeGrid : Component
{
    public RowPool<CostumeData> m_Grid = null!;

    /// <summary>True in shops: costumes that the player owns are marked. Otherwise new costumes are marked.</summary>
    public bool m_bShop;

    /// <summary>Raised when the player clicks a costume, even if it is selected already.</summary>
    public Signal<CostumeData> Pressed { get; } = new();

    public Signal<CostumeData> DetailAsked { get; } = new();

    /// <summary>Returns whether a costume has a tick.</summary>
    public Func<CostumeData, bool>? IsPicked { get; set; }

    /// <summary>Updates the check marks and prices of all costumes.</summary>
    public void UpdateAllSlotSelect() => m_Grid.Refresh();
}
