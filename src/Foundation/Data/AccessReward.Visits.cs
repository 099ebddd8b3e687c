using Ardo.Badges;
using ardo_define;
using event_meta;

namespace Ardo.Data;

// Events in which the player can talk to an NPC once a day. The device stores the day of the last visit.
public sealed partial class AccessReward
{
    static IEnumerable<event_data> Visits => MetaTable.Instance.All<event_data>().Where(row => row.Npc_unit_meta_id != 0 && IsValidEvent(row));

    /// <summary>Shows a badge for each event whose NPC the player hasn't talked to today.</summary>
    public static void RefreshLomaraEventBadge()
    {
        foreach (event_data row in Visits.Where(row => Preferences.GetInt(KeyOf(row)) != Today))
            BadgeManager.Instance.AddBadgeData(BadgeOf(row), 1);
    }

    /// <summary>Records that the player has talked to an NPC. Returns the event to which the NPC belongs, or null.</summary>
    public static event_data? NoteVisit(int nUnitMetaId)
    {
        if (Visits.LastOrDefault(row => row.Npc_unit_meta_id == nUnitMetaId) is not { } found) return null;
        Preferences.Set(KeyOf(found), Today);
        BadgeManager.Instance.RemoveBadge(BadgeOf(found), 0);
        return found;
    }

    /// <summary>Number of the current game day, counted from a fixed date. A game day ends at the daily reset, not at midnight.</summary>
    static int Today => DateOnly.FromDateTime(TimeManager.GetNextInitTime(out _)).DayNumber;

    static string KeyOf(event_data row) => $"{(eventType_e)row.Event_type}_{DataManager.Instance.Access<Account>().CharacterDbID}";

    static eBadgeType BadgeOf(event_data row) =>
        row.Event_type == (int)eventType_e.LOMARA_Event1 ? eBadgeType.AccessEventLomara_1 : eBadgeType.AccessEventLomara_2;
}
