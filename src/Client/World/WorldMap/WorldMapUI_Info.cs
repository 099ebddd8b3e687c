using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using static Ardo.World.IconInfo;

namespace Ardo.World;

/// <summary>Side panel of the world map: the selected zone's details and a list of its places.</summary>
public sealed class WorldMapUI_Info : Component
{
    const int LEVELS = 71103, PEACE = 71104;

    public Label m_lbName = null!, m_lbLevel = null!, m_lbDescription = null!;

    /// <summary>Description of the selected entry; replaces the zone's picture.</summary>
    public Label m_lbBoss = null!;
    public Node m_objAbout = null!;

    /// <summary>The items that the selected boss drops, and those that only its summoner gets.</summary>
    public RowPool<RewardItem.IRewardData> m_gridItemInfo = null!, m_gridSummonUserItemInfo = null!;
    public Node m_objItemInfo = null!, m_objSummonUserItemInfo = null!;

    /// <summary>The tabs of the list.</summary>
    public UIToggleGroup m_tgInfoGroup = null!;

    /// <summary>Shown while the list is empty.</summary>
    public Node m_objNone = null!;

    public Node m_objZone = null!;
    public TextureWidget m_texMap = null!;
    public ZoneActionItem m_objRow = null!;
    public Grid m_listGrid = null!;
    public ScrollView m_scrollView = null!;
    public Button m_btnMove = null!, m_btnWarp = null!;

    MapPool<ZoneActionItem> m_listItem = null!;
    Action<IconInfo>? m_onSelectItem;

    public IconInfo? Selected { get; private set; }

    public void Initialize(Action<IconInfo> onSelectItem, Action<eActionType> onSelectAction, Action onMove, Action onWarp)
    {
        m_listItem = new(m_objRow);
        // Shows a horizontal strip of the zone's map with the aspect ratio of the widget.
        m_texMap.UvRect = new(0, 0.35f, 1, (float)m_texMap.Height / m_texMap.Width);
        m_onSelectItem = onSelectItem;
        m_tgInfoGroup.SetEvent((tab, on) =>
        {
            if (on) onSelectAction((eActionType)(tab + 1));
        });
        m_btnMove.Clicked.Add(onMove);
        m_btnWarp.Clicked.Add(onWarp);
    }

    public void SetZone(string strName, string strDescription, string strMap, (int From, int To)? levels)
    {
        m_lbName.Text = strName;
        m_lbDescription.Text = strDescription;
        m_lbLevel.Text = levels is { } range ? LocalizeText.Translation(LEVELS, range.From, range.To) : LocalizeText.Translation(PEACE);
        m_texMap.mainTexture = WorldMapUI.MapTextureOf(strMap);
    }

    /// <summary>Shows the entries of a tab, and scrolls to the selected one.</summary>
    public void SetData(List<IconInfo> rows, IconInfo? selected)
    {
        Selected = null;
        ShowAbout("");
        m_objNone.Active = rows.Count == 0;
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
        // Without a selected entry, scrolls to the one to which the character is walking.
        int seen = selected is null ? rows.FindLastIndex(ZoneActionItem.IsGoal) : rows.IndexOf(selected);
        if (seen > 0 && m_scrollView.shouldMoveVertically) m_scrollView.SetDragAmount(0, (float)seen / (rows.Count - 1), updateScrollbars: false);
        if (selected is not null) OnSelectIcon(selected);
    }

    /// <summary>
    /// Shows the description of the selected entry in place of the zone's details, with the items of up to two rewards. An empty text shows the zone's details
    /// again.
    /// </summary>
    public void ShowAbout(string about, int drops = 0, int dropsOfSummoner = 0)
    {
        m_lbBoss.Text = about;
        m_objAbout.Active = about.Length > 0;
        m_objZone.Active = about.Length == 0;
        ShowDrops(m_objItemInfo, m_gridItemInfo, drops);
        ShowDrops(m_objSummonUserItemInfo, m_gridSummonUserItemInfo, dropsOfSummoner);
    }

    [Bound]
    void CloseBossDetail() => ShowAbout("");

    static void ShowDrops(Node section, RowPool<RewardItem.IRewardData> list, int reward)
    {
        item_meta.item_data[] items = [.. BoxContents.Draws(reward).Select(draw => MetaTable.Instance.Get<item_meta.item_data>(draw.Item))
            .OfType<item_meta.item_data>().DistinctBy(item => item.Meta_id)];
        section.Active = items.Length > 0;
        list.Fill(items.Select(item => RewardItem.RewardItemData.GetRewardItemData(item.Meta_id, (int)item.Grade, 0)));
        list.ScrollToStart();
    }

    public void OnSelectIcon(IconInfo row)
    {
        Selected = row;
        foreach (ZoneActionItem item in m_listGrid.Node.GetAll<ZoneActionItem>(below: true)) item.UpdateSelected(item.Row == row);
        m_onSelectItem?.Invoke(row);
    }
}
