using Ardo.Realm.Bots;
using Ardo.Realm.Dungeons;
using ardo_msg_define;
using ardo_msg_party;
using static ardo_msg_party.party_member_grade_e;

namespace Ardo.Realm.Social;

// An invited character holds a place in the party until the invitation is answered or expires. If the host is in a room of the time-space garden, the same
// messages invite to that room.
public sealed partial class Parties
{
    // The client declines by itself after ten seconds. A refusal that comes that late therefore counts as no answer.
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(15), s_ownNo = TimeSpan.FromSeconds(9.9);

    readonly RollbackDictionary<(long Party, long Room, long Whom), (Question<bool> Question, DateTime Shown)> m_asked = [];

    TimeSpaceRooms Rooms => server.Get<TimeSpaceRooms>();

    void RegisterInvitations(RequestHandlers handlers)
    {
        handlers.OnContact<cq_party_invite>(Invite);
        handlers.On<cq_party_invite_response>(Answer);
    }

    void Invite(Player player, cq_party_invite request)
    {
        Character character = player.Session!.Character!;
        Character? other = request.Target_unit_instant_id != 0
            ? (player.Avatar?.Zone.Find(request.Target_unit_instant_id) as Avatar)?.Character
            : server.Accounts.FindCharacter(request.Target_pc_db_id);
        TimeSpaceRoom? room = Rooms.Of(character);
        // If two players invite each other, the second invitation accepts the first.
        if (other is not null && InvitationOf(other, character) is { } wish
            && (Rooms.Of(other) is null ? room is null && !IsTaken(character) : room is not null))
        {
            Confirm<cq_party_invite>(player);
            wish.Answer(player, true);
            return;
        }
        ResultCode_e? problem = room is null ? ProblemOfInviting(character, other)
            : ProblemOfAsking(character, other, invitationSettings => invitationSettings.Room)
            ?? room.ProblemOfInviting(other!);
        if (player.Refuse<sa_party_command_result>(problem))
            return;
        sn_party_invited invitation = new()
        {
            Master_pc_db_id = character.Id, Master_name = character.Name, Master_level = (short)character.Level,
            Master_unit_meta_id = server.Get<CharacterDirectory>().UnitOf(character),
            Party_instant_id = Of(character)?.Id ?? 0, Zone_meta_id = room?.Place.Zone.Meta_id ?? player.Avatar?.Zone.Row.Meta_id ?? character.ZoneId,
            Difficulty = room?.Difficulty ?? 0, Room_id = room?.Id ?? 0,
        };
        if (room is null)
            Ask(Of(character)!, other!, invitation);
        else
            Ask(room, character, other!, invitation);
        Confirm<cq_party_invite>(player);
        if (room is null)
            Tell(Of(character)!);
    }

    /// <summary>Returns the open invitation from one character to another; null if there is none.</summary>
    Question<bool>? InvitationOf(Character from, Character to) =>
        m_asked.GetValueOrDefault((Of(from)?.Id ?? 0, Rooms.Of(from)?.Id ?? 0, to.Id)).Question is { } question && question.Asks(to) ? question : null;

    /// <summary>
    /// Whether the character can't change to another party. This is so for a bot in any party, and for a player whose party has other players.
    /// </summary>
    bool IsTaken(Character character) =>
        Of(character) is { } party && (BotCharacters.IsBot(character) || party.Members.Any(other => other.Id != character.Id && !BotCharacters.IsBot(other)));

    ResultCode_e? ProblemOfInviting(Character character, Character? other) => (Of(character), other) switch
    {
        _ when !IsLeader(character) => ResultCode_e.PARTY_PERMISSION,
        ({ IsFull: true }, _) => ResultCode_e.PARTY_MEMBER_FULL,
        (_, null) => ResultCode_e.PARTY_CANNOT_FOUND,
        ({ } party, _) when party.PlaceOf(other) is not null => ResultCode_e.PARTY_TARGET_IS_ALEADY_MEMBER,
        _ when IsTaken(other) => ResultCode_e.PARTY_BELONGS_TO_ANOTHER_PARTY,
        _ => ProblemOfAsking(character, other, invitationSettings => invitationSettings.Party),
    };

    ResultCode_e? ProblemOfAsking(Character character, Character? other, Func<InvitationSettings, Invitation_e> wish) =>
        other is null || other.Id == character.Id || !server.Get<CharacterDirectory>().IsOnline(other) ? ResultCode_e.PARTY_CANNOT_FOUND
        : !InvitationSettings.Allows(other, character, wish) ? ResultCode_e.PARTY_DENY_INVITE : null;

    void Ask(Party party, Character guest, sn_party_invited invitation)
    {
        PartyMember place = new(guest, Invited);
        Put(party, [.. party.Places, place]);
        Ask(guest, invitation, () => party.Places.Contains(place, ReferenceEqualityComparer.Instance), answer =>
        {
            if (answer == true)
            {
                Accept(party, guest);
                return;
            }
            if (answer == false)
                TellLeader(party.Leader, guest, yes: false);
            Change(party, [.. party.Places.Where(each => !ReferenceEquals(each, place))]);
        });
        Asked?.Invoke(party, guest);
    }

    void Ask(TimeSpaceRoom room, Character host, Character guest, sn_party_invited invitation)
    {
        Rooms.Ask(room, guest);
        Ask(guest, invitation, () => Rooms.Of(host) == room, answer =>
        {
            if (answer is { } yes && !(yes && server.PlayerOf(guest)!.Refuse<sa_party_command_result>(Rooms.Follow(server.PlayerOf(guest)!, room))))
                TellLeader(host, guest, yes);
        });
    }

    /// <summary>
    /// Sends an invitation, which replaces an earlier one from the same party. <paramref name="then"/> gets the answer; null if the character hasn't answered.
    /// </summary>
    void Ask(Character guest, sn_party_invited invitation, Func<bool> stands, Action<bool?> then)
    {
        (long, long, long) key = (invitation.Party_instant_id, invitation.Room_id, guest.Id);
        m_asked.GetValueOrDefault(key).Question?.Close();
        Question<bool>? question = null;
        question = server.Scheduler.Ask<bool>([guest], s_patience, player =>
        {
            if (!stands())
                return;
            player.Send(invitation);
            // Updates the time at which the invitation was shown, because the client shows it again after a zone change.
            if (question is not null)
                m_asked[key] = (question, server.Now);
        }, answers =>
        {
            m_asked.Remove(key);
            bool isAnswered = answers.TryGetValue(guest.Id, out bool yes);
            if (stands())
                then(isAnswered ? yes : null);
            else if (yes)
                server.PlayerOf(guest)?.Refuse<sa_party_command_result>(ResultCode_e.PARTY_CANNOT_FOUND);
        });
        if (question.IsOpen)
            m_asked[key] = (question, server.Now);
    }

    /// <summary>When a character has joined a party, withdraws the open invitations from other parties.</summary>
    void DropInvitations(Character character)
    {
        foreach (Question<bool> question in m_asked.Where(asked => asked.Key.Room == 0 && asked.Key.Whom == character.Id)
            .Select(asked => asked.Value.Question).ToArray())
            question.Drop(character);
    }

    /// <summary>Raised when a character is invited to a party.</summary>
    public event Action<Party, Character>? Asked;

    void Answer(Player player, cq_party_invite_response request)
    {
        Character character = player.Session!.Character!;
        (Question<bool>? question, DateTime shown) = m_asked.GetValueOrDefault((request.Party_id, request.Room_id, character.Id));
        // Accepting needs an open invitation. Declining too late has no effect.
        ResultCode_e? problem = !request.Accept ? null : question is null ? ResultCode_e.PARTY_CANNOT_FOUND
            : request.Room_id == 0 && IsTaken(character) ? ResultCode_e.PARTY_ALREADY_IN_PARTY : null;
        if (player.Refuse<sa_party_command_result>(problem))
            return;
        if (!request.Accept && server.Now - shown >= s_ownNo && player.Avatar is { IsReady: true })
            question?.Drop(character);
        else
            question?.Answer(player, request.Accept);
    }

    internal void Accept(Party party, Character character)
    {
        TellLeader(party.Leader, character, yes: true);
        // A character who is alone in a party, or has only bots there, leaves it for the new party.
        if (!IsTaken(character))
            Leave(character, 0);
        Join(party, character);
    }

    void TellLeader(Character? leader, Character about, bool yes)
    {
        if (leader is not null)
        {
            server.PlayerOf(leader)?.Send(new sa_party_invite_response
            {
                Accept = yes, Response_pc_db_id = about.Id, Response_instant_id = AvatarOf(about)?.Id ?? 0, Response_pc_name = about.Name,
            });
        }
    }
}
