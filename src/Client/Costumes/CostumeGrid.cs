using Ardo.Ui;

namespace Ardo.Costumes;

/// <summary>Pieces of clothing to press.</summary>
public class CostumeGrid : Component
{
    public RowPool<CostumeData> m_Grid = null!;

    /// <summary>Marks what the player has already, rather than what is new.</summary>
    public bool m_bShop;

    /// <summary>The player has pressed a piece, chosen or not.</summary>
    public Signal<CostumeData> Pressed { get; } = new();

    /// <summary>The player wants to see the details of a piece, without choosing it.</summary>
    public Signal<CostumeData> DetailAsked { get; } = new();

    /// <summary>Which pieces bear a tick.</summary>
    public Func<CostumeData, bool>? IsPicked { get; set; }

    /// <summary>Shows ticks and prices anew.</summary>
    public void UpdateAllSlotSelect() => m_Grid.Refresh();
}
