/*
 * Turns an entry of a friend list into a Person whose actions fit that list. FriendList.MakeList
 * calls Of for each entry, and Of asks one method per action. Conditions such as the guild rank
 * and CoupleProposal.MayAsk are checked while the list is built, so FriendUI requests the lists
 * again when the guild or the couple changes. Removing, accepting and inviting only send requests;
 * the lists change after the server has answered.
 */
using Ardo.Data;
using Ardo.Guilds;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using ardo_msg_define;

namespace Ardo.Social;

/// <summary>The actions for a player in the friend window. They depend on the list in which he is.</summary>
public static class FriendItemInfo
{
    const int PART = 21000, ACCEPT = 83005, DECLINE = 51155, TAKE_BACK = 50497, PART_TITLE = 83006, PART_FOR_GOOD = 50527, COUPLE_ASKED = 901010593,
        COUPLE_PARTS = 901010594;
    const int TWO_CUPS = 83167, ASK_INTO_GUILD = 83123, IS_AWAY = 900992482;

    public static Person Of(Friend.FriendInfo friend, FriendUI.eFRIEND_TYPE type)
    {
        Person person = Person.Of(friend);
        // The order is fixed: PersonAction.None keeps the place of an action that doesn't apply,
        // so the guild invitation is third in each list.
        return person with { Actions = [No(type), Yes(type, person), Guild(type, person), Cups(type)] };
    }

    /// <summary>
    /// The type goes along with the request because the server's answer doesn't name the list.
    /// CommunityManager keeps it to remove the entry from the right list and to choose between the
    /// messages for withdrawn and declined.
    /// </summary>
    static PersonAction No(FriendUI.eFRIEND_TYPE type) => type switch
    {
        FriendUI.eFRIEND_TYPE.GameFriend => new(PART, OnClickDelete),
        FriendUI.eFRIEND_TYPE.AckFriend => new(DECLINE, who => CommunityManager.Instance.SendRemoveFriend(who.DbId, type)),
        FriendUI.eFRIEND_TYPE.RequestFriend => new(TAKE_BACK, who => CommunityManager.Instance.SendRemoveFriend(who.DbId, type)),
        _ => PersonAction.None,
    };

    static PersonAction Yes(FriendUI.eFRIEND_TYPE type, Person person) => type switch
    {
        FriendUI.eFRIEND_TYPE.GameFriend => FriendActions.Whisper(person),
        FriendUI.eFRIEND_TYPE.RecommendFriend => FriendActions.Befriend(),
        FriendUI.eFRIEND_TYPE.AckFriend => new(ACCEPT, who => CommunityManager.Instance.SendAcceptFriend(who.DbId)),
        _ => PersonAction.None,
    };

    /// <summary>Returns the action to invite a friend to the guild. Only a guild's master has it, and only for friends who have no guild.</summary>
    static PersonAction Guild(FriendUI.eFRIEND_TYPE type, Person person) =>
        type == FriendUI.eFRIEND_TYPE.GameFriend && !person.Guild.IsOne
        && GuildManager.IsMaster(GuildManager.GetMyMemberInfo(GuildManager.Instance?.GuildInfo)?.Grade ?? 0)
            ? new(ASK_INTO_GUILD, OnClickInvite) : PersonAction.None;

    static PersonAction Cups(FriendUI.eFRIEND_TYPE type) =>
        type == FriendUI.eFRIEND_TYPE.GameFriend && CoupleProposal.MayAsk ? new(TWO_CUPS, CoupleProposal.Ask) : PersonAction.None;

    static void OnClickInvite(Person friend)
    {
        // Unlike the whisper action, the invitation isn't disabled for offline friends; a click
        // explains the reason instead. The online state is the one from when the list was built.
        if (friend.IsOnline) NetworkManager.Instance?.cq_guild_join_invite(0, friend.DbId);
        else InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(IS_AWAY, Label.Escape(friend.Name)));
    }

    /// <summary>Ends a friendship after a confirmation. If the friend is the player's partner, the question says so.</summary>
    static void OnClickDelete(Person friend)
    {
        // Stays null unless this friend is the one in the player's couple data. Both comparisons
        // below are false for null, so any other friend gets the plain question.
        couple_info? couple = UnitManager.Instance?.PC?.p_UnitData.CoupleInfo is { } own && own.Couple_pc_db_id == friend.DbId ? own : null;
        // While the state is askout, the friendship can't be ended here: the player gets a notice,
        // and nothing is sent.
        if (couple?.Couple_state == propose_state.askout)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(COUPLE_ASKED));
            return;
        }
        int question = couple?.Couple_state > propose_state.askout ? COUPLE_PARTS : PART_FOR_GOOD;
        MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(PART_TITLE), LocalizeText.Translation(question, Label.Escape(friend.Name)),
            () => CommunityManager.Instance.SendRemoveFriend(friend.DbId, FriendUI.eFRIEND_TYPE.GameFriend));
    }
}
