using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define;
using dungeon_meta;
using dungeongroup_meta;
using guildwar_meta;
using minigame_meta;
using result_code;
using zone_meta;

namespace Ardo.Content;

// Invitations within a party, and answers to recruitment messages.
public sealed partial class MatchingManager
{
    const int WITHOUT_YOU = 21129, CANT_COME = 86122, THEY_COME = 21130, NOT_ALL = 900977600, BAG_FULL = 901022536, IN_A_ROOM = 901022950,
        SEARCHES = 901022951, NOT_OPEN = 901022537, NO_KEY = 901022535, TOO_YOUNG = 901022538, NO_ENERGY = 901022539;
    const float PATIENCE = 10;

    /// <summary>Returns whether the player can take part in a matching now.</summary>
    public static bool CheckMemberState() =>
        !RoomManager.Instance.bexistRoom && DataManager.Instance.Access<Data.World>().IsFieldOrTown && !PvpManager.IsPvpPC();

    /// <summary>
    /// Handles a party member's invitation. If the player can't enter the dungeon, the invitation is declined at once and a message tells him why.
    /// </summary>
    public static void ReceiveDungeonInvitation(PartyMember asker)
    {
        // The player has requested the same zone at the same time, so the invitation counts as accepted.
        if (Search is { Step: RunRequest.eStep.PartyIsAsked } wish)
        {
            wish.Step = RunRequest.eStep.InvitedByOther;
            NetworkManager.Instance?.ca_party_ask_dungeon(true);
            return;
        }
        if (Zone is not { } zone || !(RoomManager.Instance.bexistRoom || CheckMemberState()))
        {
            Refuse();
            return;
        }
        string why = RoomManager.Instance.bexistRoom ? LocalizeText.Translation(IN_A_ROOM) : InvitationProblem(zone);
        if (why != "")
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(CANT_COME, TitleOf(zone), why));
            Refuse();
            return;
        }
        // A ticket that the player has chosen for an earlier run in this zone doesn't count for this one.
        DataManager.Instance.Access<Dungeon>().TicketZone = 0;
        RequestBoxUI.OpenRequestWindow(new RequestBoxUI.PartyDungeon(asker.Nickname, asker.Level, asker.UnitMetaId, PATIENCE,
            () => NetworkManager.Instance?.ca_party_ask_dungeon(true), () =>
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(WITHOUT_YOU, zone.ZoneName ?? ""));
            Refuse();
        }, TitleOf(zone)));
    }

    static void Refuse()
    {
        // Drops only the search that came with the invitation. A search of the player's own goes on.
        if (Search is { Step: RunRequest.eStep.InvitedByOther }) Party.Search = null;
        NetworkManager.Instance?.ca_party_ask_dungeon(false);
    }

    /// <summary>Returns the name of the dungeon, mini game or match in a zone.</summary>
    public static string TitleOf(zone_data zone) => zone.Type switch
    {
        AreaType_e.Dungeon => MetaTable.Instance.Get<dungeon_data>(zone.Zone_ex_meta_id)?.Title,
        AreaType_e.MiniGame => MetaTable.Instance.Get<minigame_data>(zone.Zone_ex_meta_id)?.Title ?? "???",
        AreaType_e.Colosseum => MetaTable.Instance.Get<guildwar_data>(zone.Zone_ex_meta_id)?.Title,
        _ => null,
    } ?? zone.ZoneName ?? "";

    /// <summary>Returns why the player can't accept an invitation; empty if he can.</summary>
    static string InvitationProblem(zone_data zone) => zone.Type switch
    {
        AreaType_e.Dungeon when InventoryManager.Instance.IsInventoryFull() => LocalizeText.Translation(BAG_FULL),
        AreaType_e.Dungeon when !IsGroupOpen(zone) => LocalizeText.Translation(NOT_OPEN),
        AreaType_e.Colosseum when !ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.Colosseum) =>
            ContentsOpenManager.Instance.GetNotContentsOpenMessage(DisplayUIType_e.Colosseum),
        _ => EntryProblems.TextOf(zone),
    };

    /// <summary>Returns whether the player has unlocked the group to which a zone's dungeon belongs. Other zones have no groups.</summary>
    static bool IsGroupOpen(zone_data zone) => zone.Type != AreaType_e.Dungeon || MetaTable.Instance.All<dungeongroup_data>()
        .Where(group => group.Dugeon_meta_ids?.Contains(zone.Zone_ex_meta_id) == true)
        .All(group => ContentsOpenManager.Instance.IsOpenContentsFromUIType(group.Display_ui_type));

    /// <summary>Called when all party members have answered: shows who takes part and who doesn't.</summary>
    public static void ShowDungeonMemberName(List<long> userDbIds)
    {
        string[] missing = [.. Party.Members.Where(member => !member.isMe && !userDbIds.Contains(member.CharacterDbId))
            .Select(member => Label.Escape(member.Nickname))];
        if (Party.PartyMemberCount != userDbIds.Count) InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOT_ALL, string.Join(", ", missing)));
        if (userDbIds.Count < 2 || Zone is not { } zone) return;
        string names = string.Join(", ", userDbIds.Select(Party.GetPartyMember).OfType<PartyMember>().Where(member => !member.isMe)
            .Select(member => Label.Escape(member.Nickname)));
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(THEY_COME, names, zone.ZoneName ?? ""));
        UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.Withdraw(RequestBoxUI.eRequestType.PartyDungeon);
    }

    /// <summary>Returns whether the player can answer a recruitment message. If not, a message tells him why.</summary>
    public static bool EnableToEnterDungeon(int zoneMetaId)
    {
        if (MetaTable.Instance.Get<zone_data>(zoneMetaId) is not { } zone) return false;
        ResultCode_e[] problems = [.. EntryProblems.Of(zone)];
        int first = problems.Contains(ResultCode_e.NOT_ENOUGH_MONEY) ? NO_KEY
            : zone.Type == AreaType_e.Dungeon && InventoryManager.Instance.IsInventoryFull() ? BAG_FULL
            : RoomManager.Instance.bexistRoom ? IN_A_ROOM
            : Party.ZoneMetaId != 0 ? SEARCHES
            : !IsGroupOpen(zone) ? NOT_OPEN
            : problems.Contains(ResultCode_e.LEVEL_ERROR) ? TOO_YOUNG
            : problems.Contains(ResultCode_e.DUNGEON_NOT_ENOUGH_ENERGY) ? NO_ENERGY : 0;
        string why = first != 0 ? LocalizeText.Translation(first) : InvitationProblem(zone);
        if (why != "") InGameNoticeUI.ShowFeedbackMessage(why);
        return why == "";
    }
}
