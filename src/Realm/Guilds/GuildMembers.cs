using Ardo.Realm.Bots;
using ardo_define_guild;
using ardo_msg_guild;

namespace Ardo.Realm.Guilds;

/// <summary>Lets people into guilds and out again. Both sides of it change in one step.</summary>
public sealed class GuildMembers(GameServer server) : IFeature
{
    /// <summary>How long whoever leaves a guild waits before he joins another one.</summary>
    static readonly TimeSpan s_pause = TimeSpan.FromDays(1);

    GuildRegistry Book => server.Get<GuildRegistry>();

    public void Register(RequestHandlers handlers)
    {
        handlers.OnContact<cq_guild_apply>(Apply);
        handlers.On<cq_guild_applicants>(ListApplicants);
        handlers.On<cq_guild_accept>(Decide);
        handlers.On<cq_guild_leave>(Leave);
        handlers.On<cq_guild_remove_member>(Expel);
        // His game may remember a guild that has put him out since, or know nothing of one that has taken him in.
        server.Arrived += avatar => avatar.Player.Send(Belongs(avatar.Character));
    }

    /// <summary>Whose somebody is, and for how many seconds he still waits before he can join another guild.</summary>
    sn_guild_event Belongs(Character character) => new()
    {
        Guild_db_id = character.Get<GuildMembership>().Guild, Type = GuildEvent_e.BELONGS, Player_db_id = character.Id,
        Value = IsInWaitingPeriod(character) ? (int)(character.Get<GuildMembership>().LeftAt + s_pause - server.Now)!.Value.TotalSeconds : 0,
    };

    /// <summary>Whether the character takes no part in what guilds do, because it has just left one.</summary>
    internal bool IsInWaitingPeriod(Character character) => character.Get<GuildMembership>().LeftAt + s_pause > server.Now;

    /// <summary>All others who play, in a guild in which only the people of the coast may be.</summary>
    internal IEnumerable<GuildMember> Others(Guild guild, GuildMember self) =>
        guild.Members.Where(member => member != self && server.Accounts.FindCharacter(member.Id) is { } other && !BotCharacters.IsBot(other));

    /// <summary>Whether he is one of the people of the coast.</summary>
    internal bool IsGuest(GuildMember member) => server.Get<BotCharacters>().All.Any(one => one.Id == member.Id);

    /// <summary>What speaks against ending a guild now; null when nothing does.</summary>
    internal ResultCode_e? ProblemOfEnding(Guild guild) => server.Get<GuildWars>().IsFighting(guild) ? ResultCode_e.GUILD_CANT_DISBAND_BATTLE : null;

    void Apply(Player player, cq_guild_apply request)
    {
        Character character = player.Session!.Character!;
        GuildMembership own = character.Get<GuildMembership>();
        Guild? guild = Book.Find(request.Guild_db_id);
        ResultCode_e? problem = guild is null ? ResultCode_e.GUILD_NOT_FOUND
            // The door may stand open by now.
            : !guild.TakesAll && own.AppliedTo == guild.Id ? ResultCode_e.GUILD_APPLY_ALREADY
            : Problem(guild, character)
            ?? (!guild.TakesAll && guild.Applicants.Count >= ardo_define_guildConstants.APPLICANT_MAX ? ResultCode_e.GUILD_APPLICANT_FULL
            : !request.Confirm && own.AppliedTo != guild.Id && Book.Find(own.AppliedTo) is not null ? ResultCode_e.GUILD_APPLY_OTHER_GUILD
            : null);
        if (player.Refuse<sa_guild_command_result>(problem))
            return;
        if (guild!.TakesAll)
            Join(guild, character);
        else
            AddApplicant(guild, character);
        // The last word: by now his game knows whether he is in.
        GuildManagement.Answer(player, Id_e.cq_guild_apply);
    }

    /// <summary>Somebody waits for a guild's answer, and for no other's.</summary>
    internal void AddApplicant(Guild guild, Character character)
    {
        Withdraw(character);
        guild.Applicants.Add(Book.Card(character));
        character.Get<GuildMembership>().AppliedTo = guild.Id;
        ShowApplicants(guild);
    }

    /// <summary>Whoever leads the guild sees at once who waits, and who doesn't any more.</summary>
    void ShowApplicants(Guild guild)
    {
        foreach (Player officer in Book.Listeners(guild).Where(listener => GuildGrades.IsOfficer(guild.Find(listener.Session!.Character!.Id)!.Grade)))
            officer.Send(Applicants(guild, 0, ardo_define_guildConstants.APPLICANT_MAX));
    }

    /// <summary>Shows him who waits, or nobody if that isn't his business any more.</summary>
    internal void ShowApplicants(Player player) => ListApplicants(player, new() { Count = ardo_define_guildConstants.APPLICANT_MAX });

    /// <summary>Why somebody can't be a member of a guild now; null when he can.</summary>
    internal ResultCode_e? Problem(Guild guild, Character character) =>
        Book.Of(character) is not null ? ResultCode_e.GUILD_ALREADY_IN_GUILD
        : IsInWaitingPeriod(character) ? ResultCode_e.GUILD_LEAVE_PENALTY
        : character.Level < guild.LeastLevel || !(BotCharacters.IsBot(character) || server.Data.IsOpen(DisplayUIType_e.Guild, character))
            ? ResultCode_e.GUILD_JOIN_LEVEL_TOO_LOW
        : Book.IsFull(guild) ? ResultCode_e.GUILD_MEMBER_FULL
        : null;

    void ListApplicants(Player player, cq_guild_applicants request)
    {
        (Guild? guild, GuildMember? self) = Book.MembershipOf(player);
        // Games ask in advance, for everybody.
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
        (Guild? guild, GuildMember? self) = Book.MembershipOf(player);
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

    /// <summary>Somebody has waited in vain, and hears so.</summary>
    void TurnAway(Guild guild, Character applicant, int letter)
    {
        applicant.Get<GuildMembership>().AppliedTo = 0;
        server.Get<GuildMail>().Write(applicant, letter, guild);
        server.PlayerOf(applicant)?.Send(new sn_guild_apply_reject { Guild_db_id = guild.Id, Guild_name = guild.Name });
    }

    /// <summary>Takes in whoever nothing speaks against, and tells everybody.</summary>
    internal void Join(Guild guild, Character character)
    {
        Enter(guild, character, GuildMemberGrade_e.Normal);
        Tell(guild, GuildEvent_e.JOINED, character.Id, character.Name);
        server.Get<GuildMail>().Write(character, GuildMail.TakenIn, guild);
        Settle(character);
    }

    internal void Enter(Guild guild, Character character, GuildMemberGrade_e grade)
    {
        Withdraw(character);
        GuildMember member = Book.Card(character);
        member.Grade = grade;
        guild.Members.Add(member);
        character.Get<GuildMembership>().Guild = guild.Id;
    }

    /// <summary>Takes an application back.</summary>
    void Withdraw(Character character)
    {
        GuildMembership own = character.Get<GuildMembership>();
        if (Book.Find(own.AppliedTo) is { } guild && guild.Applicants.RemoveAll(applicant => applicant.Id == character.Id) > 0)
            ShowApplicants(guild);
        own.AppliedTo = 0;
    }

    /// <summary>A master hands on to the deputy, or to whoever has been there longest. The last one can only end the guild, which is another
    /// question.</summary>
    void Leave(Player player, cq_guild_leave request)
    {
        (Guild? guild, GuildMember? self) = Book.MembershipOf(player);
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
        (Guild? guild, GuildMember? self) = Book.MembershipOf(player);
        GuildMember? member = guild?.Find(request.Remove_player_db_id);
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsOfficer(self.Grade) ? ResultCode_e.GUILD_PERMISSION
            : member is null ? ResultCode_e.GUILD_PLAYER_NOT_FOUND
            // Whoever the coast has taken in stays: its masters send nobody away, and their deputies can't.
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
        GuildManagement.Answer(player, Id_e.cq_guild_remove_member, Book.Info(guild!));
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

    /// <summary>Ends a guild; everybody hears of it as of a farewell of his own.</summary>
    internal void End(Guild guild)
    {
        // First of all: whoever hears of something else before that asks for a guild that is gone.
        foreach (Player player in Book.Listeners(guild))
            player.Send(Event(guild, GuildEvent_e.DISBANDED, player.Session!.Character!.Id, player.Session.Character.Name));
        server.Get<GuildStorage>().Clear(guild);
        if (server.Get<AllianceRegistry>().Of(guild) is { } alliance)
            server.Get<AllianceManagement>().Part(alliance, guild.Id, GuildEvent_e.ALLIANCE_LEFT);
        server.Get<AllianceManagement>().Withdraw(guild);
        foreach (GuildMember applicant in guild.Applicants.ToList())
        {
            if (server.Accounts.FindCharacter(applicant.Id) is { } character)
                TurnAway(guild, character, GuildMail.NoMore);
        }
        server.Get<GuildWars>().RemoveGuild(guild);
        List<GuildMember> members = [.. guild.Members];
        members.ForEach(member => server.Get<GuildQuests>().Part(guild, member));
        Book.Remove(guild);
        members.ForEach(member => Part(member.Id));
    }

    /// <summary>A character that is deleted leaves no empty place behind.</summary>
    internal void Forget(Character character)
    {
        Withdraw(character);
        if (Book.Of(character) is { } guild && guild.Find(character.Id) is { } member)
            Leave(guild, member, GuildEvent_e.LEFT);
    }

    /// <summary>What somebody is seen with and what does him good follows his guild.</summary>
    internal void Settle(Character character)
    {
        server.Get<GuildTags>().Show(character);
        server.Get<GuildBuffs>().UpdateBuffs(character);
    }

    void Part(long id)
    {
        if (server.Accounts.FindCharacter(id) is not { } character)
            return;
        character.Get<GuildMembership>().Guild = 0;
        Settle(character);
    }

    void Tell(Guild guild, GuildEvent_e what, long about, string name) => Book.Tell(guild, Event(guild, what, about, name));

    static sn_guild_event Event(Guild guild, GuildEvent_e what, long about, string name) =>
        new() { Guild_db_id = guild.Id, Guild_name = guild.Name, Type = what, Player_db_id = about, Name = name };
}
