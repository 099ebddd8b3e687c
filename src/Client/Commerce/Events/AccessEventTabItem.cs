/*
 * Draws one event in the tab list with its name, subtitle, tab image, badge and selection mark.
 * Show takes everything but the mark from the event's row: the badge is looked up in s_badges by
 * event type, and the outline colours come from GetColor, which joins the row's digits with
 * m_strAlpha. ShowChosen only switches the mark.
 */
using System.Globalization;
using Ardo.Badges;
using Ardo.Ui;
using ardo_define;
using event_meta;

namespace Ardo.Commerce;

/// <summary>An event in the list of running events.</summary>
public sealed class AccessEventTabItem : Row<event_data>
{
    /// <summary>
    /// A type without an entry here gets no badge from Show, so a new event type that needs one
    /// must be added.
    /// </summary>
    static readonly Dictionary<eventType_e, eBadgeType> s_badges = new()
    {
        [eventType_e.LOMARA_Event1] = eBadgeType.AccessEventLomara_1,
        [eventType_e.LOMARA_Event2] = eBadgeType.AccessEventLomara_2,
        [eventType_e.Attendance] = eBadgeType.AccessEventCbtAttendanceTab,
        [eventType_e.Challenge] = eBadgeType.AccessEventChallengeTab,
        [eventType_e.DarkNest] = eBadgeType.AccessEventCbtDarkTab,
        [eventType_e.Colosseum] = eBadgeType.AccessEventCbtColosseumTab,
        [eventType_e.Making] = eBadgeType.AccessEventCbtMakingTab,
        [eventType_e.OnTime] = eBadgeType.AccessEventCbtOnTimeTab,
        [eventType_e.HotTime] = eBadgeType.AccessEventCbtOnHottimeTab,
        [eventType_e.Attendance_Return] = eBadgeType.AccessEventReturnAttendanceTab,
        [eventType_e.Jumping] = eBadgeType.AccessEventJumpingTab,
        [eventType_e.Attendance_Jumping] = eBadgeType.AccessEventJumping_Attendance_Tab,
        [eventType_e.Mission_Jumping] = eBadgeType.AccessEventJumping_Mission_Tab,
    };

    /// <summary>The event's name and its subtitle.</summary>
    public List<Label> m_listLabel = [];
    public Sprite m_sprTab = null!;
    public BadgeComponent? m_badge;
    public Node m_objSelect = null!;

    /// <summary>Alpha value of the text outlines, as two hexadecimal digits.</summary>
    public string m_strAlpha = "3D";

    public event_data EventMeta => Data;

    /// <summary>
    /// Converts six hexadecimal digits to an outline colour with the alpha value <see cref="m_strAlpha"/>; white if the digits are missing or invalid.
    /// </summary>
    public Color GetColor(string? colour) => string.IsNullOrEmpty(colour) || colour == "0"
        || !uint.TryParse(colour + m_strAlpha, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value)
            ? Color.White : new((value >> 24) / 255f, ((value >> 16) & 255) / 255f, ((value >> 8) & 255) / 255f, (value & 255) / 255f);

    /// <summary>
    /// Needs two labels in m_listLabel, the name first. With the alpha 3D, the digits FF8000 parse
    /// as FF80003D: red 1, green 128/255, blue 0, alpha 61/255. The text 0 would parse as 03D, a
    /// faint black, so GetColor treats it as missing and returns white.
    /// </summary>
    protected override void Show(event_data row)
    {
        (m_listLabel[0].Text, m_listLabel[1].Text) = (row.Name, row.Name_sub);
        (m_listLabel[0].EffectColor, m_listLabel[1].EffectColor) = (GetColor(row.Name_color), GetColor(row.Name_sub_color));
        m_sprTab.SpriteName = row.Tab_img;
        if (s_badges.TryGetValue((eventType_e)row.Event_type, out eBadgeType badge)) m_badge?.Set(badge);
    }

    protected override void ShowChosen(bool chosen) => m_objSelect.Active = chosen;
}
