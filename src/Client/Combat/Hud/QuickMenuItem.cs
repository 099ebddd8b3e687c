using Ardo.Ui;
using ardo_define;

namespace Ardo.Combat;

/// <summary>A button that opens the window of one content. What has no window has no button.</summary>
public sealed class QuickMenuItem : Component
{
    public DisplayUIType_e m_Type;
    public Button m_Button = null!;

    /// <summary>Shown while something new waits there.</summary>
    public Node m_objBadge = null!;

    bool m_bExists;

    public void Initialize()
    {
        m_Button.Clicked.Add(() => CommonFunc.MenuOpen(m_Type));
        m_bExists = UIManager.Instance?.GetPath(CommonFunc.ConvertMenuTypeToUIType(m_Type)) is { } path
            && Engine.Assets.Find<Node>(path) is not null;
        SetActive(true);
        eBadgeType badge = BadgeHierarchy.GetBadgeType(m_Type);
        Watch(() => BadgeManager.Instance.GetBadgeNode(badge)?.Count.Value > 0, isNew => m_objBadge.Active = isNew);
    }

    public void SetActive(bool bActive) => Node.Active = bActive && m_bExists;
}
