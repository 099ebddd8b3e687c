using Ardo.Menus;
using ardo_define;
using static Ardo.Combat.InGameInfoContentManager;

namespace Ardo.Combat;

/// <summary>A shortcut button that is visible only while its action is possible.</summary>
public sealed class ShortCutMenuButton : Component
{
    public E_SHORTCUT_BUTTON_TYPE ShortCutType = E_SHORTCUT_BUTTON_TYPE.E_MAX;

    /// <summary>The feature whose window the button opens, instead of the action of its type; 0 for none.</summary>
    public DisplayUIType_e m_Type;

    /// <summary>A speech bubble that explains the button.</summary>
    public Node? m_objNotice;

    public Button? m_btnNoticeClose;

    public void UpdateButton()
    {
        Node.Active = IsOffered(ShortCutType);
        m_objNotice?.Active = InGameInfoContentManager.Instance.HasNotice(ShortCutType);
    }

    protected override void OnCreated()
    {
        Node.Get<Button>()!.Clicked.Add(() =>
        {
            if (m_Type != 0) MenuManager.MenuOpen(m_Type);
            else OpenShortCutMenu(ShortCutType);
        });
        m_btnNoticeClose?.Clicked.Add(OnCloseNotice);
        InGameInfoContentManager.Instance.AddShortCutMenuRegist(this);
        UpdateButton();
    }

    void OnCloseNotice() => InGameInfoContentManager.Instance.SetNotice(ShortCutType, bShow: false);

    protected override void OnDestroyed() => InGameInfoContentManager.Instance.RemoveShortCutMenuRegist(this);
}
