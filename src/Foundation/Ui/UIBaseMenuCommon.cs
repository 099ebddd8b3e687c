using Ardo.Data;
using ardo_define;
using money_meta;

namespace Ardo.Ui;

/// <summary>Base class of full-screen menus, which share a frame with title and currencies.</summary>
public abstract class UIBaseMenuCommon : UIBase2D
{
    protected string m_strTitle = "";
    protected List<money_type_value> m_listAssets = [];

    /// <summary>Returns the currencies that the frame shows for a menu, the most important first.</summary>
    public static List<money_type_value> GetAssetsFromType(DisplayUIType_e uiType)
    {
        money_data? row = MetaTable.Instance.All<money_data>().FirstOrDefault(row => row.Display_ui_type == uiType);
        return [.. (row?.Money_type_values ?? []).Where(value => value.Milestone.IsReached())];
    }

    public override void Initialize()
    {
    }

    public override void Destroy()
    {
    }

    bool HasFrame => UIManager.Instance?.HasMenuFrame(GetUIType()) == true;

    public override void RefreshStack() => ShowFrame();

    /// <summary>Changes the menu's title. While another menu is above this one, the frame keeps the title of that menu.</summary>
    public void ChangeTitle(string strTitle)
    {
        m_strTitle = strTitle;
        if (HasFrame) MessageSender.Instance.MenuChangeTitle(strTitle);
    }

    public void ChangeAssets(DisplayUIType_e uiType)
    {
        m_listAssets = GetAssetsFromType(uiType);
        if (HasFrame) UIManager.Instance?.SetMenuCommonUIAssets(m_listAssets);
    }

    protected virtual void InitializeTitle() => m_strTitle = UIManager.GetMenuTitle(GetUIType());

    protected virtual void InitializeAssets() => m_listAssets = GetAssetsFromType(UIManager.GetDisplayTypeForGoods(GetUIType()));

    protected override void OnOpen()
    {
        InitializeTitle();
        InitializeAssets();
        base.OnOpen();
        ShowFrame();
    }

    void ShowFrame() => UIManager.Instance?.SetMenuCommonUI(GetUIType(), m_strTitle, m_listAssets);
}
