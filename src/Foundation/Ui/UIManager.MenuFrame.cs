using money_meta;

namespace Ardo.Ui;

// The frame with title and currencies that full-screen menus share.
public sealed partial class UIManager
{
    UIBase2D? m_pMenuCommonFormUI => UIRepository2D.GetWindow(eUI_TYPE.MenuCommonForm);

    /// <summary>Shows the frame above an open menu; creates it on first use.</summary>
    public void SetMenuCommonUI(eUI_TYPE type, string strTitle, IReadOnlyList<money_type_value> listAssets)
    {
        CreateMenuCommonUI();
        if (m_pMenuCommonFormUI is not { } frame) return;
        frame.ChangeDepth((UIRepository2D.GetWindow(type)?.GetDepth() ?? 0) + CommonMenuPlusDepth);
        (frame as IMenuFrame)?.Set(type, strTitle, listAssets);
    }

    public void SetMenuCommonUIAssets(IReadOnlyList<money_type_value> listAssets) => (m_pMenuCommonFormUI as IMenuFrame)?.SetAssets(listAssets);

    /// <summary>Whether the frame belongs to this menu, and not to another menu above it.</summary>
    public bool HasMenuFrame(eUI_TYPE type) => m_pMenuCommonFormUI is IMenuFrame frame && frame.GetSettedUIType == type;

    public void CreateMenuCommonUI()
    {
        if (m_pMenuCommonFormUI is null) Open<IWindow, UIEmptyParam>(eUI_TYPE.MenuCommonForm, default);
    }

    /// <summary>Hides the frame without closing it.</summary>
    public void ReturnMenuCommonUI() => m_pMenuCommonFormUI?.Node.Active = false;

    public void RemoveMenuCommonUI() => Close(eUI_TYPE.MenuCommonForm, bImmediate: true, bDestroy: true);
}
