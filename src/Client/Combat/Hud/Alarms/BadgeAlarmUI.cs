using Ardo.Badges;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Ui;
using ardo_define;
using notice_meta;

namespace Ardo.Combat;

/// <summary>The bell button and its list of alarms. A click on an alarm opens the matching menu.</summary>
public sealed class BadgeAlarmUI : MenuList
{
    /// <summary>Index of the closet tab in the costume window.</summary>
    const int CLOSET = 2;

    const int FRAME = 76, LINE = 72, MOST_IN_SIGHT = 4;

    public Button m_Button = null!;

    /// <summary>Shown while there is at least one alarm.</summary>
    public Node m_ImgBadge = null!;
    public Node m_AlarmListView = null!;
    public Sprite m_sprBack = null!;
    public Node m_objEmpty = null!;
    public RowPool<notice_data> m_reuseGrid = null!;

    /// <summary>Whether the player has opened the list and not closed it again.</summary>
    bool m_bOpen;

    static bool IsWanted => DataManager.Instance.Access<SystemOption>().SystemAlaram;

    /// <summary>Opens or closes the list.</summary>
    [Bound]
    public void ChangeState()
    {
        if (Close()) return;
        Node.GetAbove<InGameInfoMenu>()?.CloseLists();
        Open();
    }

    /// <summary>Shows the list again when the menu closes, if the player had left it open.</summary>
    public void StartAlphaTween()
    {
        if (m_bOpen) Open();
    }

    /// <summary>Hides the list while a menu or a guide takes its place.</summary>
    public void EndAlphaTween() => m_AlarmListView.Active = false;

    void Open()
    {
        m_bOpen = m_AlarmListView.Active = true;
        MessageSender.Instance.FishingBaitSlotClose();
        UpdateAlarm();
        m_reuseGrid.ScrollToStart();
        foreach (Row<notice_data> row in m_reuseGrid.Rows) (row as BadgeAlarmItem)?.OpenAnimation();
    }

    public override bool Close()
    {
        m_bOpen = false;
        if (!m_AlarmListView.Active) return false;
        m_AlarmListView.Active = false;
        return true;
    }

    public void OnSelectItem(notice_data row)
    {
        // The costume window opens with its shop, but new costumes are in the closet.
        MenuManager.MenuOpen(row.Display_ui_type, row.Display_ui_type == DisplayUIType_e.Costume ? CLOSET : 0);
    }

    public void OnClickHide(notice_data row)
    {
        BadgeAlarmManager.Instance.HideAlarm((eBadgeType)row.Key);
        UpdateAlarm();
        m_reuseGrid.ScrollToStart();
    }

    protected override void OnCreated()
    {
        m_AlarmListView.Active = false;
        Node.GetAbove<UIBase2D>()?.On<Message.MenuDisableAlarmList>(EndAlphaTween);
        Watch(static () => (BadgeManager.Instance.Changes, IsWanted), _ => UpdateAlarm());
    }

    void UpdateAlarm()
    {
        List<notice_data> alarms = [.. BadgeAlarmManager.Instance.Alarms];
        m_ImgBadge.Active = alarms.Count > 0 && IsWanted;
        if (!m_AlarmListView.Active) return;
        m_sprBack.Height = FRAME + (Math.Clamp(alarms.Count, 1, MOST_IN_SIGHT) * LINE);
        m_objEmpty.Active = alarms.Count == 0;
        m_reuseGrid.Fill(alarms);
    }
}
