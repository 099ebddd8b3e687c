using Ardo.Badges;
using Ardo.Data;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Menus;

/// <summary>On a menu button or a tab: locked until its content opens, and hidden while the servers haven't released it.</summary>
public sealed class MenuContentsOpenCheck : ContentsOpenCheck, ILock
{
    /// <summary>Say what opens the content.</summary>
    public List<Label> m_listLabelLock = [];
    public DisplayUIType_e m_Type;
    public BadgeComponent? m_BadgeComponent;

    /// <summary>The locked button itself says what opens it, where no other one lies below for that.</summary>
    public bool m_bSaysWhy;

    /// <summary>Whether the control waits for its content, and for which one: the type may change while it does.</summary>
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

    /// <summary>The first click on an open control is enough.</summary>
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
        // It may have opened since the screen was made.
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
