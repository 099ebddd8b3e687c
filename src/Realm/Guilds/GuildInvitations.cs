/*
 * Handles a guild invitation from the officer's request to the guest's decision. Invite checks the
 * conditions and opens a question with the scheduler, which calls Ask to show it to the guest and
 * Decide with the outcome. Until then the question stays in m_open, where the handler for the
 * guest's answer finds it. Bots get no special path except that their answer is given by a delayed
 * call.
 */
using Ardo.Realm.Bots;
using Ardo.Realm.Social;
using ardo_msg_guild;

namespace Ardo.Realm.Guilds;

/// <summary>Invitations by guild officers. A player who accepts joins the guild at once.</summary>
public sealed class GuildInvitations(GameServer server) : IFeature
{
    // The client refuses by itself after 30 seconds, so the server waits a little longer. Bots answer after a short delay.
    static readonly TimeSpan s_patience = TimeSpan.FromSeconds(35), s_thought = TimeSpan.FromSeconds(3);

    /// <summary>
    /// The open questions, at most one for each pair of guild and guest. Several guilds can
    /// therefore invite the same character at once.
    /// </summary>
    readonly RollbackDictionary<(long Guild, long Whom), Question<bool>> m_open = [];

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    public void Register(RequestHandlers handlers)
    {
        handlers.OnContact<cq_guild_join_invite>(Invite);
        // The question is looked up with the answering player's own character, so nobody can
        // answer for somebody else. An answer without an open question is ignored.
        handlers.On<ca_guild_join_invite>((player, answer) => Find(answer.Guild_db_id, player.Session!.Character!)?.Answer(player, answer.Yesno));
    }

    /// <summary>
    /// Called by the scheduler for the guest. Nothing is shown if the guild is gone or the guest
    /// has joined one by then.
    /// </summary>
    void Ask(Player player, long id, Character host)
    {
        if (Guilds.Find(id) is { } guild && Guilds.Of(player.Session!.Character!) is null)
            player.Send(new sq_guild_join_invite { Guild_db_id = id, Guild_name = guild.Name, Guild_emblem = guild.Emblem, User_name = host.Name });
    }

    Question<bool>? Find(long guild, Character whom) => m_open.GetValueOrDefault((guild, whom.Id));

    void Invite(Player player, cq_guild_join_invite request)
    {
        Character? other = server.Get<CharacterDirectory>().Find(player, request.Unit_instance_id, request.Friend_pc_db_id);
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        // Membership is tested first because the later checks need the guild and the grade.
        // Problem holds the conditions for joining that Decide tests again.
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsOfficer(self.Grade) ? ResultCode_e.GUILD_PERMISSION
            : other is null || !server.Get<CharacterDirectory>().IsOnline(other) ? ResultCode_e.GUILD_PLAYER_NOT_FOUND
            : !InvitationSettings.Allows(other, player.Session!.Character!, invitationSettings => invitationSettings.Guild)
            ? ResultCode_e.GUILD_JOIN_INVITE_OPTION_AUTO_CANCEL
            : server.Get<GuildMembers>().Problem(guild!, other);
        if (player.Refuse<sa_guild_join_invite>(problem))
            return;
        player.Send(new sa_guild_command_result { MsgId = (short)ardo_msg.Id_e.cq_guild_join_invite, Str = other!.Name });
        // A second invitation changes nothing while the first one is open.
        if (Find(guild!.Id, other) is not null)
            return;
        Character host = player.Session!.Character!;
        // A guest who gives no answer has no entry in the answers, and the default of false counts
        // as a refusal.
        Question<bool> question = m_open[(guild.Id, other.Id)] = server.Scheduler.Ask<bool>([other], s_patience, guest => Ask(guest, guild.Id, host),
            answers => Decide(guild.Id, host, other, answers.GetValueOrDefault(other.Id)));
        // The guild is looked up again after the delay. If it no longer exists, the bot declines.
        if (BotCharacters.IsBot(other))
            server.Scheduler.After(s_thought,
                () => question.Answer(other, Guilds.Find(guild.Id) is { } still && server.Get<BotGuilds>().Likes(still, other)));
    }

    /// <summary>Handles the answer. The conditions are checked again, since they may have changed after the invitation.</summary>
    void Decide(long id, Character host, Character guest, bool agrees)
    {
        // Removed whatever the answer is, because otherwise Invite would regard the question as
        // open and never ask this guest again.
        m_open.Remove((id, guest.Id));
        Guild? guild = Guilds.Find(id);
        // False as well if the guild no longer exists or the host has left it. An invitation is
        // only valid while the host is still an officer.
        bool stands = guild?.Find(host.Id) is { } self && GuildGrades.IsOfficer(self.Grade);
        // A refusal is no problem, so the host then gets the normal answer with Yesno set to
        // false.
        ResultCode_e? problem = !agrees ? null : guild is null ? ResultCode_e.GUILD_NOT_FOUND : stands ? server.Get<GuildMembers>().Problem(guild, guest)
            : ResultCode_e.GUILD_BAD_REQUEST;
        if (agrees && problem is null)
        {
            // A guest who was once sent away is taken off that list, since an officer has now
            // invited them.
            guild!.SentAway.Remove(guest.Id);
            server.Get<GuildMembers>().Join(guild, guest);
        }
        server.PlayerOf(guest)?.Refuse<sa_guild_command_result>(problem);
        // If an accepted invitation fails, both players are told the reason.
        if (problem is not null)
            server.PlayerOf(host)?.Refuse<sa_guild_join_invite>(stands ? problem : ResultCode_e.GUILD_PERMISSION);
        else
            server.PlayerOf(host)?.Send(new sa_guild_join_invite { Yesno = agrees, Join_user_name = guest.Name });
    }
}
