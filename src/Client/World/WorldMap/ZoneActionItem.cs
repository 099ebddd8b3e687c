using Ardo.Auto;

namespace Ardo.World;

/// <summary>An entry of the list beside the zone map.</summary>
public sealed class ZoneActionItem : Component
{
    public Button m_btnSelect = null!;

    /// <summary>Cancels the walk to this entry; shown in place of the details while the character is walking there.</summary>
    public Button m_btnMoveCancle = null!;

    public Sprite m_sprIcon = null!, m_sprQuestIcon = null!, m_objSelected = null!;
    public Label m_lbText = null!, m_lbDetail = null!;

    Action<IconInfo>? m_onClickSelcted;
    bool m_bMoving;

    public IconInfo? Row { get; private set; }

    public void Initialize(Action<IconInfo> onClickSelected)
    {
        if (m_onClickSelcted is null)
        {
            m_btnSelect.Clicked.Add(() => m_onClickSelcted?.Invoke(Row!));
            m_btnMoveCancle.Clicked.Add(() => AutoPlayManager.Instance.EndAuto());
        }
        m_onClickSelcted = onClickSelected;
    }

    public void UpdateData(IconInfo row)
    {
        Row = row;
        m_sprIcon.SpriteName = row.IconPath;
        m_lbText.Text = Label.Escape(row.Name);
        m_lbText.Color = row.NameColor ?? ConfigData.UIColor.NORMAL_COLOR;
        ShowDetail();
        m_sprQuestIcon.Active = row.IsQuest;
        ShowWalk(IsGoal(row));
    }

    protected override void OnCreated() => Every(1, ShowDetail, realTime: true);

    protected override void Update()
    {
        if (Row is not null && IsGoal(Row) is var moving && moving != m_bMoving) ShowWalk(moving);
    }

    /// <summary>Whether the character is automatically walking to this entry's spawner, or fighting there repeatedly.</summary>
    public static bool IsGoal(IconInfo row) => row.Spawner is { } place
        && (AutoPlayManager.Instance.GetSpawner(eAUTO_TYPE.SpawnerMove) ?? AutoPlayManager.Instance.GetSpawner(eAUTO_TYPE.RepeatBattle)) is { } goal
        && goal.Meta_id == place.Meta_id;

    void ShowDetail() => m_lbDetail.Text = Row?.LiveDetail?.Invoke() ?? Row?.Detail ?? "";

    void ShowWalk(bool moving) => (m_bMoving, m_btnMoveCancle.Node.Active, m_lbDetail.Node.Active) = (moving, moving, !moving);

    public void UpdateSelected(bool bSelected) => m_objSelected.Active = bSelected;
}
