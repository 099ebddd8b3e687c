using Ardo.Badges;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Combat;

/// <summary>A menu button that opens a feature's window. It is hidden when the feature has no window.</summary>
public sealed class QuickMenuItem : Component, IHasTooltip
{
    public DisplayUIType_e m_Type;
    public Button m_Button = null!;

    /// <summary>Lies below <see cref="m_Button"/> and receives the clicks while the feature is locked.</summary>
    public Button m_btnLocked = null!;
    public Sprite m_sprSign = null!;

    /// <summary>The entry's name; null in the row of icons, which has no room for names.</summary>
    public Label? m_lbName;

    /// <summary>Visible while the feature has news.</summary>
    public Node m_objBadge = null!;

    const float PULSE = 0.5f, PULSE_SIZE = 0.3f;

    /// <summary>Icon colours of the inventory button, by how full the inventory is.</summary>
    static readonly Color s_full = new(1, 0x3B / 255f, 0x2A / 255f), s_nearly = new(0xDB / 255f, 0x78 / 255f, 0x40 / 255f), s_soon = new(1,
        0xB7 / 255f, 0x4F / 255f);

    Color m_color;
    bool m_bExists;
    string m_strName = "";
    eBadgeType m_eBadge;
    MenuContentsOpenCheck m_OpenCheck = null!;

    /// <summary>The window's title and, while the feature is locked, how to unlock it.</summary>
    public (string Name, string Help) Tooltip => (m_strName,
        ContentsOpenManager.Instance.IsOpenContentsFromUIType(m_Type) ? ""
            : $"{ContentsOpenManager.Instance.GetNotContentsOpenMessage(m_Type)} {ContentsOpenManager.GetHelpInTown(m_Type)}".Trim());

    /// <summary>Whether the feature has news; always false while it is locked.</summary>
    public bool HasBadge => Node.Active && ContentsOpenManager.Instance.IsOpenContentsFromUIType(m_Type)
        && BadgeManager.Instance.GetBagdeCount(m_eBadge, 0) > 0;

    public void Initialize(MenuEntry entry)
    {
        (m_Type, m_color) = (entry.Type, m_sprSign.Color);
        SetIconAndName(entry.Sign, NameOf(m_Type));
        m_Button.Clicked.Add(() => MenuManager.MenuOpen(m_Type));
        m_btnLocked.Clicked.Add(() => MenuManager.OpenByKey(m_Type));
        m_bExists = ContentsOpenManager.HasWindow(m_Type);
        m_OpenCheck = m_Button.Node.GetOrAddComponent<MenuContentsOpenCheck>();
        m_OpenCheck.SetMenuType(m_Type);
        SetActive(true);
        m_eBadge = entry.Badge != 0 ? entry.Badge : BadgeHierarchy.GetBadgeType(m_Type);
        if (m_Type == DisplayUIType_e.Inventory)
            Watch(() => InventoryManager.Instance.Fullness,
                full => m_sprSign.Color = full switch { >= 1 => s_full, >= 0.9f => s_nearly, >= 0.8f => s_soon, _ => m_color });
        Watch(() => HasBadge, isNew => m_objBadge.Active = isNew);
    }

    /// <summary>Returns the title of the window that a button of this type opens.</summary>
    public static string NameOf(DisplayUIType_e type) =>
        UIManager.GetMenuTitle(UIManager.ConvertMenuTypeToUIType(type) is not 0 and var window ? window : UIManager.GetMenuWindow(type));

    /// <summary>Returns the visible button of this type on the main screen; null if there is none.</summary>
    public static QuickMenuItem? Find(DisplayUIType_e type) =>
        InGameInfoUI.Current?.m_topInfo.m_Menu.Find(type);

    public void SetIconAndName(string strSign, string strName)
    {
        m_sprSign.SpriteName = strSign;
        m_strName = strName;
        m_lbName?.Text = strName;
    }

    public void SetActive(bool bActive) => Node.Active = bActive && m_bExists && m_Button.Node.Active;

    /// <summary>Enables or disables the button. The button of a locked feature stays disabled.</summary>
    public void SetEnabled(bool bEnable) => m_Button.isEnabled = bEnable && ContentsOpenManager.Instance.IsOpenContentsFromUIType(m_Type);

    /// <summary>Animates the button to show that its feature has just been unlocked.</summary>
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
