namespace Ardo.World;

/// <summary>A row of the list beside the map.</summary>
public sealed class ZoneActionItem : Component
{
    public Button m_btnSelect = null!;
    public Sprite m_sprIcon = null!, m_objSelected = null!;
    public Label m_lbText = null!, m_lbDetail = null!;

    Action<IconInfo>? m_onClickSelcted;

    public IconInfo? Row { get; private set; }

    public void Initialize(Action<IconInfo> onClickSelected)
    {
        if (m_onClickSelcted is null) m_btnSelect.Clicked.Add(() => m_onClickSelcted?.Invoke(Row!));
        m_onClickSelcted = onClickSelected;
    }

    public void UpdateData(IconInfo row)
    {
        Row = row;
        m_sprIcon.SpriteName = row.IconPath;
        m_lbText.Text = Label.Escape(row.Name);
        m_lbText.Color = row.NameColor ?? ConfigData.UIColor.NORMAL_COLOR;
        m_lbDetail.Text = row.Detail;
    }

    public void UpdateSelected(bool bSelected) => m_objSelected.Active = bSelected;
}
