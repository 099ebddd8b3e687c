/*
 * Builds the text and bubble colour of a recruiting line from its zone's metadata, and handles a
 * click on its join button. A click passes through checks on the player's state and on entry to
 * the dungeon. After them it either joins at once or, for a line with a room while the player is
 * outside a town, first offers the trip to town.
 */
using Ardo.Auto;
using Ardo.Content;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.World;
using dungeon_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Social;

/// <summary>Chat lines that recruit players for a dungeon: their text, and what happens when the player joins.</summary>
public static class ChatRecruitSlot
{
    const int WORDS = 901022532, FISHING = 901023787, NOT_HERE = 901023527, TITLE = 50057, TO_TOWN = 901022949;

    static readonly Color s_dungeonColor = new(147 / 255f, 117 / 255f, 30 / 255f), s_gardenColor = new(48 / 255f, 104 / 255f, 142 / 255f);

    public static string TextOf(Chat.Cache call)
    {
        // An unknown zone gives null here; the step is then looked up with id 0, and the missing
        // values go into the text as null.
        zone_data? zone = MetaTable.Instance.Get<zone_data>(call.ZoneMetaId);
        return LocalizeText.Translation(WORDS, zone?.ZoneName, call.MatchingCount,
            MetaTable.Instance.Get<dungeon_step_data>(zone?.Step_meta_id ?? 0)?.Max_player_count);
    }

    /// <summary>Returns the colour of the line's speech bubble: one for normal dungeons of the time-space garden, one for all others.</summary>
    public static Color ColorOf(Chat.Cache call) =>
        MetaTable.Instance.Get<dungeon_data>(MetaTable.Instance.Get<zone_data>(call.ZoneMetaId)?.Zone_ex_meta_id ?? 0)?.Type
            is DungeonType_e.Darknest or DungeonType_e.Wyrmhold ? s_gardenColor : s_dungeonColor;

    public static void OnClickJoin(Chat.Cache call)
    {
        Data.World world = DataManager.Instance.Access<Data.World>();
        // Fishing takes precedence over the wrong place, so only one message appears; 0 means that
        // neither applies.
        int problem = UnitManager.Instance?.PC?.p_UnitData.IsFishingState == true ? FISHING : !world.IsFieldOrTown ? NOT_HERE : 0;
        if (problem != 0) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(problem));
        else if (MetaTable.Instance.Get<zone_data>(call.ZoneMetaId) is not { } zone || !MatchingManager.EnableToEnterDungeon(zone.Meta_id)) return;
        else if (call.RoomId != 0 && world.ZoneType != ardo_define.AreaType_e.Town)
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(TITLE), LocalizeText.Translation(TO_TOWN), () =>
            {
                // Confirming only notes the recruitment in Chat and requests the zone change; Join
                // isn't called on this path, so the chat window isn't closed here.
                DataManager.Instance.Access<Chat>().SetRecruitGarden(true);
                AutoPlayManager.Instance.BeginTravel();
                NetworkManager.Instance?.cq_zone_enter(0, 0, 0);
            });
        else Join(call);
    }

    static void Join(Chat.Cache call)
    {
        // A line with a room leads into that very room, at its difficulty; without one, only the
        // zone is passed on.
        if (call.RoomId != 0) NetworkManager.Instance?.cq_join_room(call.ZoneMetaId, call.RoomDifficulty, call.RoomId);
        else RunEntry.Join(call.ZoneMetaId);
        UIManager.Instance?.Close(eUI_TYPE.ChatUI);
    }
}
