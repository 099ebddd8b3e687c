using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Menus;

/// <summary>
/// Locks a menu button or tab until its content opens. Hides it instead if the content isn't released yet and its table row is marked Is_off.
/// </summary>
public sealed class MenuContentsOpenCheck : ContentsOpenCheck, ILock
{
    /// <summary>Labels that show the condition for opening the content.</summary>
    public List<Label> m_listLabelLock = [];
    public DisplayUIType_e m_Type;
    public BadgeComponent? m_BadgeComponent;

    /// <summary>Whether a click on the locked button shows the condition. Set where no other control does that.</summary>
    public bool m_bSaysWhy;

    /// <summary>The content whose open event is subscribed; null for none. Kept apart from m_Type, which can change in the meantime.</summary>
    DisplayUIType_e? m_Awaited;

    public void SetMenuType(DisplayUIType_e eType)
    {
        m_Type = eType;
        if (m_Awaited is not null) Await(eType);
        OnCheckOpen();
    }

    public void SetLockLabel(string strText) => m_listLabelLock.ForEach(label => label.Text = strText);

    public override bool OnCheckOpen()
    {
        bool open = OnCheckContentsOpen(m_Type);
        if (m_BadgeComponent is { } badge)
        {
            if (!open) badge.UpdateBadge(0);
            badge.UpdateLock(!open);
        }
        OnAction(open);
        if (!open && ContentsOpenManager.Instance.GetContentsMilestoneData(m_Type).Row is { Is_off: true } row && !row.Milestone.IsReached())
            Node.Active = false;
        return open;
    }

    public override void OnAction(bool bOpen)
    {
        base.OnAction(bOpen);
        if (m_bSaysWhy && !bOpen) GetButton()?.DisabledReason = ContentsOpenManager.Instance.GetNotContentsOpenMessage(m_Type);
        if (!bOpen || GetToggle() is not { } toggle) return;
        if (toggle.Value) OnConfirmMenu();
        else ContentsOpenManager.Instance.ConfirmCotentsOpen(m_Type);
    }

    /// <summary>Runs only at the first click: opens the content if its milestone has been reached.</summary>
    public void OnConfirmMenu()
    {
        ContentsOpenManager.Instance.ConfirmCotentsOpen(m_Type);
        GetButton()?.Clicked.Remove(OnConfirmMenu);
    }

    protected override void OnEnableAction()
    {
        if (!m_bOpen) OnCheckOpen();
    }

    protected override void Start()
    {
        // The content may have opened since the window was created.
        if (m_bOpen || OnCheckOpen()) return;
        Await(m_Type);
        GetButton()?.Clicked.Add(OnConfirmMenu);
    }

    protected override void OnDestroyed() => Await(null);

    void Await(DisplayUIType_e? type)
    {
        if (m_Awaited is { } former) ContentsOpenManager.Instance.RemoveOpenEvent(former, OnEnableAction);
        if (type is { } next) ContentsOpenManager.Instance.AddOpenEvent(next, OnEnableAction);
        m_Awaited = type;
    }
}
