using Ardo.Badges;
using Ardo.Ui;
using ardo_define;
using event_meta;

namespace Ardo.Commerce;

/// <summary>An event in the list of those that run.</summary>
public sealed class AccessEventTabItem : Row<event_data>
{
    static readonly Dictionary<eventType_e, eBadgeType> s_badges = new()
    {
        [eventType_e.Attendance] = eBadgeType.AccessEventCbtAttendanceTab,
        [eventType_e.HotTime] = eBadgeType.AccessEventCbtOnHottimeTab,
    };

    /// <summary>Its name, and a word about it.</summary>
    public List<Label> m_listLabel = [];
    public BadgeComponent? m_badge;
    public Node m_objSelect = null!;

    public event_data EventMeta => Data;

    protected override void Show(event_data row)
    {
        (m_listLabel[0].Text, m_listLabel[1].Text) = (row.Name, row.Name_sub);
        if (s_badges.TryGetValue((eventType_e)row.Event_type, out eBadgeType badge)) m_badge?.Set(badge);
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;
}
