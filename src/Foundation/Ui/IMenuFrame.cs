using money_meta;

namespace Ardo.Ui;

/// <summary>The frame with title and currencies that lies over the full-screen menu it serves.</summary>
public interface IMenuFrame
{
    /// <summary>The menu it serves, or none.</summary>
    eUI_TYPE GetSettedUIType { get; }

    /// <summary>Serves another menu.</summary>
    void Set(eUI_TYPE eUIType, string strTitle, IReadOnlyList<money_type_value> listAssets);

    void SetAssets(IReadOnlyList<money_type_value> listAssets);

    /// <summary>Takes its place anew on a screen of another shape.</summary>
    void UIAnchorReSet();
}
