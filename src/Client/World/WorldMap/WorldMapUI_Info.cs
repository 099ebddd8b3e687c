using Ardo.Data;

namespace Ardo.World;

/// <summary>Side panel of the world map: the selected zone's details and a list of its places.</summary>
public sealed class WorldMapUI_Info : Component
{
    const int LEVELS = 71103, PEACE = 71104;

    public Label m_lbName = null!, m_lbLevel = null!, m_lbDescription = null!;

    /// <summary>Description of the selected boss; replaces the zone's picture.</summary>
    public Label m_lbBoss = null!;

    public Node m_objZone = null!;
    public TextureWidget m_texMap = null!;
    public ZoneActionItem m_objRow = null!;
    public Grid m_listGrid = null!;
    public ScrollView m_scrollView = null!;
    public Button m_btnMove = null!, m_btnWarp = null!;

    MapPool<ZoneActionItem> m_listItem = null!;
    Action<IconInfo>? m_onSelectItem;

    public IconInfo? Selected { get; private set; }

    public void Initialize(Action<IconInfo> onSelectItem, Action onMove, Action onWarp)
    {
        m_listItem = new(m_objRow);
        // Shows a horizontal strip of the zone's map with the aspect ratio of the widget.
        m_texMap.UvRect = new(0, 0.35f, 1, (float)m_texMap.Height / m_texMap.Width);
        m_onSelectItem = onSelectItem;
        m_btnMove.Clicked.Add(onMove);
        m_btnWarp.Clicked.Add(onWarp);
    }

    public void SetData(string strName, string strDescription, string strMap, (int From, int To)? levels, IReadOnlyList<IconInfo> rows)
    {
        Selected = null;
        ShowAbout("");
        m_lbName.Text = strName;
        m_lbDescription.Text = strDescription;
        m_lbLevel.Text = levels is { } range ? LocalizeText.Translation(LEVELS, range.From, range.To) : LocalizeText.Translation(PEACE);
        m_texMap.mainTexture = WorldMapUI.MapTextureOf(strMap);
        m_listItem.Begin();
        foreach (IconInfo row in rows)
        {
            ZoneActionItem item = m_listItem.Take();
            item.Initialize(OnSelectIcon);
            item.UpdateData(row);
            item.UpdateSelected(false);
        }
        m_listItem.End();
        m_listGrid.Reposition();
        m_scrollView.ResetPosition();
        // Scrolls to the entry to which the character is walking.
        int walk = rows.Select((row, i) => ZoneActionItem.IsGoal(row) ? i : 0).DefaultIfEmpty(0).Max();
        if (walk > 0 && m_scrollView.shouldMoveVertically) m_scrollView.SetDragAmount(0, (float)walk / (rows.Count - 1), updateScrollbars: false);
    }

    /// <summary>Shows the description of the selected entry in place of the zone's details. An empty text shows the zone's details again.</summary>
    public void ShowAbout(string about)
    {
        m_lbBoss.Text = about;
        m_objZone.Active = about.Length == 0;
    }

    public void OnSelectIcon(IconInfo row)
    {
        Selected = row;
        foreach (ZoneActionItem item in m_listGrid.Node.GetAll<ZoneActionItem>(below: true)) item.UpdateSelected(item.Row == row);
        m_onSelectItem?.Invoke(row);
    }
}
