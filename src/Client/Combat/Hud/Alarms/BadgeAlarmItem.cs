using Ardo.Ui;
using notice_meta;

namespace Ardo.Combat;

/// <summary>A line of the alarm list, which shows how many new things a feature has.</summary>
public sealed class BadgeAlarmItem : Row<notice_data>
{
    public Sprite m_sprItemIcon = null!;
    public Label m_lbTitle = null!, m_lbDesc = null!, m_lbCount = null!;

    BadgeAlarmUI List => Node.GetAbove<BadgeAlarmUI>()!;

    protected override void Show(notice_data row)
    {
        m_sprItemIcon.SpriteName = row.Icon_path;
        (m_lbTitle.Text, m_lbDesc.Text) = (row.Notice_name, row.Notice_Description);
        m_lbCount.Text = $"{BadgeAlarmManager.GetCount(row)}";
    }

    /// <summary>Fades the line in.</summary>
    public void OpenAnimation()
    {
        if (Node.Get<WidgetTween>() is not { } fade) return;
        fade.Reset(forward: true);
        fade.PlayForward();
    }

    [Bound]
    void OnClick() => List.OnSelectItem(Data);

    [Bound]
    void OnClickHide() => List.OnClickHide(Data);
}
