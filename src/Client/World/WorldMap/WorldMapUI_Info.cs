using Ardo.Assets;
using Ardo.Data;

namespace Ardo.World;

/// <summary>What there is in the chosen zone, and how one gets there.</summary>
public sealed class WorldMapUI_Info : Component
{
    const int LEVELS = 71103, PEACE = 71104;

    public Label m_lbName = null!, m_lbLevel = null!, m_lbDescription = null!;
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
        // A strip of the zone's map, as wide as its frame.
        m_texMap.UvRect = new(0, 0.35f, 1, (float)m_texMap.Height / m_texMap.Width);
        m_onSelectItem = onSelectItem;
        m_btnMove.Clicked.Add(onMove);
        m_btnWarp.Clicked.Add(onWarp);
    }

    public void SetData(string strName, string strDescription, string strMap, (int From, int To)? levels, IReadOnlyList<IconInfo> rows)
    {
        Selected = null;
        m_lbName.Text = strName;
        m_lbDescription.Text = strDescription;
        m_lbLevel.Text = levels is { } range ? LocalizeText.Translation(LEVELS, range.From, range.To) : LocalizeText.Translation(PEACE);
        m_texMap.mainTexture = RuntimeObjectManager.Instance?.Load<Texture>(ConfigData.IMAGE_MAP_PATH + strMap);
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
    }

    public void OnSelectIcon(IconInfo row)
    {
        Selected = row;
        foreach (ZoneActionItem item in m_listGrid.Node.GetAll<ZoneActionItem>(below: true)) item.UpdateSelected(item.Row == row);
        m_onSelectItem?.Invoke(row);
    }
}
