/*
 * Fills one list row from a hot time and takes the player to its place. Show looks up the dungeon
 * or zone row, keeps it in a field, and derives the spot's name and the link button's state from
 * it. OnClick_Link reads the same fields later, so a click leads to whatever Show found last.
 */
using Ardo.Auto;
using Ardo.Data;
using Ardo.Menus;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;
using dungeongroup_meta;
using warppoint_meta;
using zone_meta;

namespace Ardo.Commerce;

/// <summary>A hot time in the list, with a button that leads to its zone.</summary>
public sealed class HottimeListItem : Row<HottimeData>
{
    const int ANY_DUNGEON = 900976613, ANY_FIELD = 900976614, IN_DUNGEON = 900976611, IN_FIELD = 900976612, OVER_MIDNIGHT = 900977304, NOT_NOW = 82626,
        HERE = 88660, LATER = 900980151;

    /// <summary>Whether only the times are shown, not the weekdays.</summary>
    public bool m_bSimpleView = true;
    public Label m_lblTitle = null!, m_lblRewardCnt = null!, m_lblTime = null!, m_lblSpot = null!;
    public Label? m_lblDate;

    /// <summary>The icon for a dungeon or a field.</summary>
    public Sprite? m_sprSpot;

    public Button m_btnLink = null!;

    /// <summary>The first node is shown while the hot time is active, the second while it isn't.</summary>
    public Node? m_objOn, m_objOff;

    zone_data? m_zoneData;
    dungeon_data? m_dungeonData;

    protected override void Show(HottimeData data)
    {
        bool active = data.CheckIsActive(), dungeon = data.zoneType == AreaType_e.Dungeon;
        m_dungeonData = data.dungeonMetaId > 0 ? MetaTable.Instance.Get<dungeon_data>(data.dungeonMetaId) : null;
        // Looked up only without a dungeon id, so at most one of the two fields is set. Both are
        // assigned at each call, which clears the target of the hot time shown before.
        m_zoneData = data.dungeonMetaId < 1 && data.zoneMetaId > 0 ? MetaTable.Instance.Get<zone_data>(data.zoneMetaId) : null;
        // An id of 0 covers the whole area type and gets a general text. Otherwise a missing row
        // gives an empty text.
        m_lblSpot.Text = dungeon && data.dungeonMetaId == 0 ? LocalizeText.Translation(ANY_DUNGEON)
            : data.zoneType == AreaType_e.Field && data.zoneMetaId == 0 ? LocalizeText.Translation(ANY_FIELD)
            : m_dungeonData?.Title ?? m_zoneData?.ZoneName ?? "";
        // The first matching case wins, so an inactive hot time hides the other reasons. The last
        // text covers the player's present zone, and also hot times that have neither a dungeon
        // row nor a zone row.
        m_btnLink.DisabledReason = !active ? LocalizeText.Translation(NOT_NOW)
            : m_dungeonData is { } there ? IsOpen(there) ? "" : LocalizeText.Translation(LATER)
            : m_zoneData is { } zone && zone.Meta_id != DataManager.Instance.Access<Data.World>().ZoneMetaID ? QuestManager.TravelProblem(zone)
            : LocalizeText.Translation(HERE);
        m_lblTitle.Text = LocalizeText.Translation(dungeon ? IN_DUNGEON : IN_FIELD);
        m_sprSpot?.SpriteName = dungeon ? "btn_dungeon" : "btn__filed";
        m_lblRewardCnt.Text = $"x {data.rewardLoopCnt:F1}";
        string hours = Hours(data.minStartTime, data.maxEndTime);
        m_lblTime.Text = m_bSimpleView ? hours : $"{data.GetDaysString()} {hours}";
        m_lblDate?.Text = UiFormat.Period(UiFormat.Day(data.minStartTime), UiFormat.Day(data.maxEndTime));
        m_objOn?.Active = active;
        m_objOff?.Active = !active;
    }

    /// <summary>
    /// Compares only the hour of the day: 20 to 23 gives a plain period, while 22 to 2 fails the
    /// test and takes the text for times over midnight.
    /// </summary>
    static string Hours(DateTime start, DateTime end) => start.Hour < end.Hour
        ? UiFormat.Period(UiFormat.Hour(start), UiFormat.Hour(end))
        : LocalizeText.Translation(OVER_MIDNIGHT, UiFormat.Hour(start), UiFormat.Hour(end));

    /// <summary>Returns whether the player can enter any dungeon group of this dungeon's type.</summary>
    static bool IsOpen(dungeon_data dungeon) => MetaTable.Instance.All<dungeongroup_data>().Any(group => group.Type == dungeon.Type
        && ContentsOpenManager.Instance.IsOpenContentsFromUIType(group.Display_ui_type) && group.Restraint_level <= (DataManager.Instance.Player?.Level ?? 0));

    [Bound]
    void OnClick_Link()
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.AccessReward) == true)
        {
            UIManager.Instance.Close(eUI_TYPE.AccessReward);
            MessageSender.Instance.MenuToggle();
        }
        // A zone needs a first warp point with a table row, which becomes the destination; without
        // one, the click starts no travel.
        if (m_dungeonData is { } dungeon) UIManager.Instance?.Open(eUI_TYPE.DungeonUI, new DungeonParam(dungeon.Type, dungeon.Meta_id));
        else if (m_zoneData is { WarpPointLists: [var first, ..] } zone && MetaTable.Instance.Get<warppoint_data>(first) is { } point)
            QuestManager.CheckExitQuestAsk(() => AutoPlayManager.Instance.BeginTravel(point.Meta_id, zone.Meta_id));
    }
}
