using Ardo.Realm.Bots;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_guild;

namespace Ardo.Realm.Guilds;

/// <summary>Applications to guilds, and joining and leaving them. Guild and character are changed in the same transaction.</summary>
public sealed class GuildMembers(GameServer server) : IFeature
{
    /// <summary>How long a character must wait after leaving a guild before it can join another one.</summary>
    static readonly TimeSpan s_pause = TimeSpan.FromDays(1);

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    public void Register(RequestHandlers handlers)
    {
        handlers.OnContact<cq_guild_apply>(Apply);
        handlers.On<cq_guild_applicants>(ListApplicants);
        handlers.On<cq_guild_accept>(Decide);
        handlers.On<cq_guild_leave>(Leave);
        handlers.On<cq_guild_remove_member>(Expel);
        handlers.On<cq_zone_guild_position_info>((player, _) =>
            player.Send(new sa_zone_guild_position_info { Guild_pos_infos = [.. PlacesOfMembers(player)] }));
        // The client may have missed changes of the membership while the player was offline.
        server.Arrived += avatar => avatar.Player.Send(Belongs(avatar.Character));
    }

    /// <summary>Returns a message with the character's guild, and the seconds until the character can join another guild.</summary>
    sn_guild_event Belongs(Character character) => new()
    {
        Guild_db_id = character.Get<GuildMembership>().Guild, Type = GuildEvent_e.BELONGS, Player_db_id = character.Id,
        Value = IsInWaitingPeriod(character) ? (int)(character.Get<GuildMembership>().LeftAt + s_pause - server.Now)!.Value.TotalSeconds : 0,
    };

    /// <summary>Returns the positions of the other guild members who are in the player's zone.</summary>
    IEnumerable<Float3> PlacesOfMembers(Player player) =>
        player.Avatar is not { } avatar || avatar.Character.Get<GuildMembership>().Guild is not (not 0 and var guild) ? []
        : avatar.Zone.Avatars.Where(other => other != avatar && other.Character.Get<GuildMembership>().Guild == guild)
            .Select(other => new Float3 { X = other.Position.X, Y = other.Position.Y, Z = other.Position.Z });

    /// <summary>Whether the character has left a guild recently and is still excluded from guild activities.</summary>
    internal bool IsInWaitingPeriod(Character character) => character.Get<GuildMembership>().LeftAt + s_pause > server.Now;

    /// <summary>Returns all other members who are players.</summary>
    internal IEnumerable<GuildMember> Others(Guild guild, GuildMember self) =>
        guild.Members.Where(member => member != self && server.Accounts.FindCharacter(member.Id) is { } other && !BotCharacters.IsBot(other));

    internal bool IsBot(GuildMember member) => server.Get<BotCharacters>().All.Any(one => one.Id == member.Id);

    /// <summary>Returns why a guild can't be ended now; null if it can.</summary>
    internal ResultCode_e? ProblemOfEnding(Guild guild) => server.Get<GuildWars>().IsFighting(guild) ? ResultCode_e.GUILD_CANT_DISBAND_BATTLE : null;

    void Apply(Player player, cq_guild_apply request)
    {
        Character character = player.Session!.Character!;
        GuildMembership own = character.Get<GuildMembership>();
        Guild? guild = Guilds.Find(request.Guild_db_id);
        ResultCode_e? problem = guild is null ? ResultCode_e.GUILD_NOT_FOUND
            // If the guild has started to accept everybody, a second application succeeds.
            : !guild.TakesAll && own.AppliedTo == guild.Id ? ResultCode_e.GUILD_APPLY_ALREADY
            : Problem(guild, character)
            ?? (!guild.TakesAll && guild.Applicants.Count >= ardo_define_guildConstants.APPLICANT_MAX ? ResultCode_e.GUILD_APPLICANT_FULL
            : !request.Confirm && own.AppliedTo != guild.Id && Guilds.Find(own.AppliedTo) is not null ? ResultCode_e.GUILD_APPLY_OTHER_GUILD
            : null);
        if (player.Refuse<sa_guild_command_result>(problem))
            return;
        if (guild!.TakesAll)
            Join(guild, character);
        else
            AddApplicant(guild, character);
        // Sent last, so that the client already knows whether the character was accepted.
        GuildManagement.Answer(player, Id_e.cq_guild_apply);
    }

    /// <summary>Adds an application and withdraws an earlier one to another guild.</summary>
    internal void AddApplicant(Guild guild, Character character)
    {
        Withdraw(character);
        guild.Applicants.Add(Guilds.Card(character));
        character.Get<GuildMembership>().AppliedTo = guild.Id;
        ShowApplicants(guild);
    }

    /// <summary>Sends the current list of applicants to the guild's officers.</summary>
    void ShowApplicants(Guild guild)
    {
        foreach (Player officer in Guilds.Listeners(guild).Where(listener => GuildGrades.IsOfficer(guild.Find(listener.Session!.Character!.Id)!.Grade)))
            officer.Send(Applicants(guild, 0, ardo_define_guildConstants.APPLICANT_MAX));
    }

    /// <summary>Sends the list of applicants, or an empty one if the player may not see it.</summary>
    internal void ShowApplicants(Player player) => ListApplicants(player, new() { Count = ardo_define_guildConstants.APPLICANT_MAX });

    /// <summary>Returns why a character can't join a guild now; null if it can.</summary>
    internal ResultCode_e? Problem(Guild guild, Character character) =>
        Guilds.Of(character) is not null ? ResultCode_e.GUILD_ALREADY_IN_GUILD
        : IsInWaitingPeriod(character) ? ResultCode_e.GUILD_LEAVE_PENALTY
        : character.Level < guild.LeastLevel || !(BotCharacters.IsBot(character) || server.Data.IsOpen(DisplayUIType_e.Guild, character))
            ? ResultCode_e.GUILD_JOIN_LEVEL_TOO_LOW
        : Guilds.IsFull(guild) ? ResultCode_e.GUILD_MEMBER_FULL
        : null;

    void ListApplicants(Player player, cq_guild_applicants request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        // Clients request this list for every member. Members who may not see it get an empty list instead of an error.
        player.Send(self is not null && GuildGrades.IsOfficer(self.Grade)
            ? Applicants(guild!, request.Start_index, request.Count) : new sa_guild_applicants { Applicants = [] });
    }

    static sa_guild_applicants Applicants(Guild guild, int from, int count) => new()
    {
        Total_count = guild.Applicants.Count, Guild_member_count = (short)guild.Members.Count,
        Applicants = [.. guild.Applicants.Skip(Math.Max(0, from)).Take(Math.Clamp(count, 0, ardo_define_guildConstants.APPLICANT_MAX))
            .Select(GuildInfoBuilder.Applicant)],
    };

    void Decide(Player player, cq_guild_accept request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        Character? applicant = guild?.Applicants.Exists(one => one.Id == request.Player_db_id) == true
            ? server.Accounts.FindCharacter(request.Player_db_id) : null;
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsOfficer(self.Grade) ? ResultCode_e.GUILD_PERMISSION
            : applicant is null ? ResultCode_e.GUILD_PLAYER_NOT_FOUND
            : request.Accept ? Problem(guild!, applicant)
            : null;
        if (player.Refuse<sa_guild_command_result>(problem))
            return;
        if (request.Accept)
        {
            Join(guild!, applicant!);
        }
        else
        {
            Withdraw(applicant!);
            server.Get<BotGuilds>().Remember(guild!, applicant!);
            TurnAway(guild!, applicant!, GuildMail.NotTaken);
        }
        GuildManagement.Answer(player, Id_e.cq_guild_accept);
    }

    /// <summary>Rejects an application and notifies the character.</summary>
    void TurnAway(Guild guild, Character applicant, int letter)
    {
        applicant.Get<GuildMembership>().AppliedTo = 0;
        server.Get<GuildMail>().Write(applicant, letter, guild);
        server.PlayerOf(applicant)?.Send(new sn_guild_apply_reject { Guild_db_id = guild.Id, Guild_name = guild.Name });
    }

    /// <summary>Adds a character to a guild and notifies the members. The caller must have checked <see cref="Problem"/> before.</summary>
    internal void Join(Guild guild, Character character)
    {
        Enter(guild, character, GuildMemberGrade_e.Normal);
        Tell(guild, GuildEvent_e.JOINED, character.Id, character.Name);
        server.Get<GuildMail>().Write(character, GuildMail.TakenIn, guild);
        UpdateGuildEffects(character);
    }

    internal void Enter(Guild guild, Character character, GuildMemberGrade_e grade)
    {
        Withdraw(character);
        GuildMember member = Guilds.Card(character);
        member.Grade = grade;
        guild.Members.Add(member);
        character.Get<GuildMembership>().Guild = guild.Id;
        server.Get<Rankings.Rankings>().UpdateGuild(character);
    }

    /// <summary>Withdraws the character's application.</summary>
    void Withdraw(Character character)
    {
        GuildMembership own = character.Get<GuildMembership>();
        if (Guilds.Find(own.AppliedTo) is { } guild && guild.Applicants.RemoveAll(applicant => applicant.Id == character.Id) > 0)
            ShowApplicants(guild);
        own.AppliedTo = 0;
    }

    /// <summary>
    /// Leaves the guild. If the master leaves, the deputy or the oldest member takes over. The last player can't leave the guild, but can end it with another
    /// request.
    /// </summary>
    void Leave(Player player, cq_guild_leave request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : GuildGrades.IsMaster(self.Grade) && !Others(guild!, self).Any() ? ProblemOfEnding(guild!) ?? ResultCode_e.GUILD_LEAVE_LAST
            : null;
        if (player.Refuse<sa_guild_command_result>(problem))
            return;
        player.Session!.Character!.Get<GuildMembership>().LeftAt = server.Now;
        GuildManagement.Answer(player, Id_e.cq_guild_leave);
        Leave(guild!, self!, GuildEvent_e.LEFT);
        player.Send(Belongs(player.Session.Character!));
    }

    void Expel(Player player, cq_guild_remove_member request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        GuildMember? member = guild?.Find(request.Remove_player_db_id);
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsOfficer(self.Grade) ? ResultCode_e.GUILD_PERMISSION
            : member is null ? ResultCode_e.GUILD_PLAYER_NOT_FOUND
            // In guilds led by bots, players can't be removed, not even by deputies.
            : GuildGrades.IsMaster(member.Grade) || member == self || server.Get<BotGuilds>().All.Contains(guild) ? ResultCode_e.GUILD_PERMISSION_REMOVE
            : null;
        if (player.Refuse<sa_guild_command_result>(problem))
            return;
        Leave(guild!, member!, GuildEvent_e.REMOVED);
        if (server.Accounts.FindCharacter(member!.Id) is { } gone)
        {
            server.Get<BotGuilds>().Remember(guild!, gone);
            server.Get<GuildMail>().Write(gone, GuildMail.PutOut, guild!);
        }
        GuildManagement.Answer(player, Id_e.cq_guild_remove_member, Guilds.Info(guild!));
    }

    void Leave(Guild guild, GuildMember member, GuildEvent_e how)
    {
        if (GuildGrades.IsMaster(member.Grade))
        {
            if (Others(guild, member).OrderBy(other => other.Grade).ThenBy(other => other.Since).FirstOrDefault() is not { } next)
            {
                End(guild);
                return;
            }
            server.Get<GuildManagement>().SetGrade(guild, next, GuildMemberGrade_e.Master);
        }
        Tell(guild, how, member.Id, member.Name);
        server.Get<GuildQuests>().Part(guild, member);
        guild.Members.Remove(member);
        Part(member.Id);
    }

    /// <summary>Ends a guild. All members are notified as if they had left it.</summary>
    internal void End(Guild guild)
    {
        // Sent first: after any other notification, clients would request data of a guild that no longer exists.
        foreach (Player player in Guilds.Listeners(guild))
            player.Send(Event(guild, GuildEvent_e.DISBANDED, player.Session!.Character!.Id, player.Session.Character.Name));
        server.Get<GuildStorage>().Clear(guild);
        if (server.Get<AllianceRegistry>().Of(guild) is { } alliance)
            server.Get<AllianceManagement>().RemoveGuild(alliance, guild.Id, GuildEvent_e.ALLIANCE_LEFT);
        server.Get<AllianceManagement>().Withdraw(guild);
        foreach (GuildMember applicant in guild.Applicants.ToList())
        {
            if (server.Accounts.FindCharacter(applicant.Id) is { } character)
                TurnAway(guild, character, GuildMail.NoMore);
        }
        server.Get<GuildWars>().RemoveGuild(guild);
        List<GuildMember> members = [.. guild.Members];
        members.ForEach(member => server.Get<GuildQuests>().Part(guild, member));
        Guilds.Remove(guild);
        members.ForEach(member => Part(member.Id));
    }

    /// <summary>Removes a deleted character from its guild.</summary>
    internal void Forget(Character character)
    {
        Withdraw(character);
        if (Guilds.Of(character) is { } guild && guild.Find(character.Id) is { } member)
            Leave(guild, member, GuildEvent_e.LEFT);
    }

    /// <summary>Updates a character's guild name and guild buffs after it has joined or left a guild.</summary>
    internal void UpdateGuildEffects(Character character)
    {
        server.Get<GuildTags>().Show(character);
        server.Get<GuildBuffs>().UpdateBuffs(character);
    }

    void Part(long id)
    {
        if (server.Accounts.FindCharacter(id) is not { } character)
            return;
        character.Get<GuildMembership>().Guild = 0;
        server.Get<Rankings.Rankings>().UpdateGuild(character);
        UpdateGuildEffects(character);
    }

    void Tell(Guild guild, GuildEvent_e what, long about, string name) => Guilds.Tell(guild, Event(guild, what, about, name));

    static sn_guild_event Event(Guild guild, GuildEvent_e what, long about, string name) =>
        new() { Guild_db_id = guild.Id, Guild_name = guild.Name, Type = what, Player_db_id = about, Name = name };
}
