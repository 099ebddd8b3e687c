namespace Ardo.Ui;

/// <summary>Base of the full-screen menus, over which lies the common frame.</summary>
public abstract class UIBaseMenuCommon : UIBase2D
{
    protected string m_strTitle = "";
}
