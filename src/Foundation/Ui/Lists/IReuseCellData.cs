namespace Ardo.Ui;

/// <summary>One item of a recycling grid.</summary>
public interface IReuseCellData
{
    /// <summary>Its place in the grid's list, written by the grid whenever a cell shows the item.</summary>
    int Index { get; set; }
}
