using money_meta;

namespace Ardo.Ui;

/// <summary>The frame with title and currencies above a full-screen menu.</summary>
public interface IMenuFrame
{
    /// <summary>The menu that the frame currently belongs to, or none.</summary>
    eUI_TYPE GetSettedUIType { get; }

    /// <summary>Assigns the frame to a menu.</summary>
    void Set(eUI_TYPE eUIType, string strTitle, IReadOnlyList<money_type_value> listAssets);

    void SetAssets(IReadOnlyList<money_type_value> listAssets);

    /// <summary>Updates the frame's position after the screen size has changed.</summary>
    void UIAnchorReSet();
}
