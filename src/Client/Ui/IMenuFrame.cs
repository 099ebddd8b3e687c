namespace Ardo.Ui;

/// <summary>The frame with title and currencies that lies over the full-screen menu it serves.</summary>
public interface IMenuFrame
{
    /// <summary>The menu it serves, or none.</summary>
    eUI_TYPE GetSettedUIType { get; }
}
