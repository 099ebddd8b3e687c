namespace Ardo.Ui;

/// <summary>An item of a UIReuseGrid.</summary>
public interface IReuseCellData
{
    /// <summary>The item's index in the grid's list. The grid sets it whenever a cell shows the item.</summary>
    int Index { get; set; }
}
