using Ardo.Badges;
using Ardo.Menus;
using Ardo.Progression;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Combat;

/// <summary>A button that opens the window of one content. What has no window has no button.</summary>
public sealed class QuickMenuItem : Component, IHinted
{
    public DisplayUIType_e m_Type;
    public Button m_Button = null!;
    public Sprite m_sprSign = null!;

    /// <summary>Only where there is room for it.</summary>
    public Label? m_lbName;

    /// <summary>Shown while something new waits there.</summary>
    public Node m_objBadge = null!;

    const float PULSE = 0.5f, PULSE_SIZE = 0.3f;

    bool m_bExists;
    eBadgeType m_eBadge;
    MenuContentsOpenCheck m_OpenCheck = null!;

    /// <summary>It is called like its window, and says what opens it while it is locked.</summary>
    public (string Name, string Help) Hint => (UIManager.GetMenuTitle(UIManager.ConvertMenuTypeToUIType(m_Type)),
        ContentsOpenManager.Instance.IsOpenContentsFromUIType(m_Type) ? "" : ContentsOpenManager.Instance.GetNotContentsOpenMessage(m_Type));

    public bool HasNews => Node.Active && BadgeManager.Instance.GetBadgeNode(m_eBadge)?.Count.Value > 0;

    public void Initialize(MenuEntry entry)
    {
        m_Type = entry.Type;
        m_sprSign.SpriteName = entry.Sign;
        m_lbName?.Text = Hint.Name;
        m_Button.Clicked.Add(() => MenuManager.MenuOpen(m_Type));
        m_bExists = ContentsOpenManager.HasWindow(m_Type);
        m_OpenCheck = m_Button.Node.GetOrAddComponent<MenuContentsOpenCheck>();
        m_OpenCheck.SetMenuType(m_Type);
        SetActive(true);
        m_eBadge = entry.Badge != 0 ? entry.Badge : BadgeHierarchy.GetBadgeType(m_Type);
        Watch(() => HasNews, isNew => m_objBadge.Active = isNew);
    }

    public void SetActive(bool bActive) => Node.Active = bActive && m_bExists && m_Button.Node.Active;

    /// <summary>Shows that the content has just opened.</summary>
    public IEnumerator OnContentsOpen()
    {
        m_OpenCheck.OnAction(true);
        for (float time = 0; time < 3 * PULSE; time += Clock.Delta)
        {
            m_Button.Node.LocalScale = Vector3.One * (1 + (PULSE_SIZE * MathF.Abs(MathF.Sin(MathF.PI * time / PULSE))));
            yield return null;
        }
        m_Button.Node.LocalScale = Vector3.One;
    }
}
