/*
 * Handles the requests that create, rename, configure and disband guilds or change a member's
 * grade. The handlers share a pattern: they collect a possible problem in a chain where the first
 * match wins, let Refuse send it and stop, and only then change anything. Payments come after the
 * other checks, so a refused request costs nothing. Afterwards the player gets an answer, and the
 * guild learns of the change through Changed or, for grades, SetGrade. Joining, leaving and the
 * actual ending of a guild are left to GuildMembers.
 */
using Ardo.Realm.Bots;
using ardo_define_guild;
using ardo_msg_area;
using ardo_msg_guild;

namespace Ardo.Realm.Guilds;

/// <summary>Creates and ends guilds, and changes their settings, notices and the members' grades.</summary>
public sealed class GuildManagement(GameServer server) : IFeature
{
    /// <summary>
    /// The upper limit for the level that a guild can demand of those who join.
    /// </summary>
    const int HighestLevel = 99;

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    GuildMembers GuildMembers => server.Get<GuildMembers>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_guild_create>(Found);
        handlers.On<cq_guild_manage>(Manage);
        handlers.On<cq_guild_set_notice>(SetNotice);
        handlers.On<cq_guild_change_member_grade>(ChangeGrade);
        handlers.On<cq_guild_disband>(End);
        server.Accounts.Removing += character => GuildMembers.Forget(character);
    }

    /// <summary>Answers a request that has no answer message of its own.</summary>
    internal static void Answer(Player player, Id_e request, GuildInfo? guild = null)
    {
        // The answer carries the id of the request, by which the client can tell what was
        // answered. The guild is only filled in when given; End, for example, passes none.
        sa_guild_command_result result = new() { MsgId = (short)request, Str = "" };
        if (guild is not null)
            result.Guild_info = guild;
        player.Send(result);
    }

    /// <summary>Returns why a name for a guild or alliance isn't allowed; null if it is. Names can consist of several words.</summary>
    internal ResultCode_e? CheckName(string name, bool isTaken, ResultCode_e taken) =>
        isTaken ? taken
        : name.Length < server.Data.Config.guild_name_length_min || name.Length > server.Data.Config.guild_name_length_max ? ResultCode_e.GUILD_NAME_LENGTH
        : Array.TrueForAll(name.Split(' '), word => NameRules.IsValid(word, 1, word.Length)) ? null
        : ResultCode_e.GUILD_NAME_INVALID;

    /// <summary>Removes control characters other than line breaks, and white space at both ends.</summary>
    internal static string Clean(string? text) => new([.. (text ?? "").Trim().Where(c => c == '\n' || !char.IsControl(c))]);

    void Found(Player player, cq_guild_create request)
    {
        Character character = player.Session!.Character!;
        // The trimmed name is both checked and stored. A missing name becomes empty and is left to
        // CheckName.
        string name = request.Name?.Trim() ?? "";
        Price price = Price.Gold(Guilds.Row.Create_gold);
        // The ?? operators bind more tightly than the conditional, so they belong to its last
        // branch: name, rules and gold are checked in this order, and only if the character has no
        // guild and a sufficient level.
        ResultCode_e? problem = Guilds.Of(character) is not null ? ResultCode_e.GUILD_ALREADY_IN_GUILD
            : character.Level < Guilds.Row.Create_level ? ResultCode_e.GUILD_CREATE_LEVEL_TOO_LOW
            : CheckName(name, Guilds.IsNameTaken(name), ResultCode_e.GUILD_NAME_DUPLICATED)
            ?? CheckRules(request.Emblem, request.Introduce, request.Guildwar_req_grade)
            ?? (Wallet.CanPay(character, price) ? null : ResultCode_e.GUILD_NOT_ENOUGH_GOLD);
        if (player.Refuse<sa_guild_command_result>(problem))
            return;
        server.Wallet.Pay(character, price);
        Guild guild = Guilds.Add(name);
        SetRules(guild, request.Emblem, request.Introduce, request.Automatic_join_approval, request.Join_min_level, request.Guildwar_req_grade,
            request.Guildwar_enabled);
        // The founder enters before the answer is built, so that the guild information already
        // contains them as master.
        GuildMembers.Enter(guild, character, GuildMemberGrade_e.Master);
        Answer(player, Id_e.cq_guild_create, Guilds.Info(guild));
        player.Send(new sn_guild_event { Guild_db_id = guild.Id, Type = GuildEvent_e.CREATE, Player_db_id = character.Id, Name = character.Name });
        GuildMembers.UpdateGuildEffects(character);
    }

    /// <summary>Renames the guild for a ticket or for diamonds, in two steps: the client first has the name checked and then confirms it.</summary>
    internal void Rename(Player player, ChangeNameStepType step, string name, long ticket)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        // A cancelled renaming skips the name check, since the name isn't used. A name that is
        // taken still passes if IsRecased accepts it as a variant of the guild's own, so that the
        // guild's present name doesn't block the change.
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsMaster(self.Grade) ? ResultCode_e.GUILD_PERMISSION
            : step == ChangeNameStepType.cancel ? null
            : CheckName(name, Guilds.IsNameTaken(name) && !NameRules.IsRecased(guild!.Name, name), ResultCode_e.GUILD_NAME_DUPLICATED);
        // Only the confirming step pays, and only after the name has been checked again, because
        // it may have been taken since the first step.
        if (problem is null && step == ChangeNameStepType.proc
            && !server.Get<Progression.Profiles>().Pay(player.Session!.Character!, ticket, item_meta.ItemType_e.GuildNameChangeTicket,
                server.Data.Config.change_guild_name_price))
            problem = ResultCode_e.DIAMOND_LACK;
        if (player.Refuse<sa_change_name>(problem))
            return;
        // In the other steps nothing changes, and the answer merely returns the step and the name
        // to the client.
        if (step == ChangeNameStepType.proc)
        {
            guild!.Name = name;
            Changed(guild);
        }
        player.Send(new sa_change_name { Type = ChangeNameType.GUILD, Step_type = step, Name = name });
    }

    void Manage(Player player, cq_guild_manage request)
    {
        // Officer sends its own refusal and returns null. The rules aren't checked in that case,
        // so the player gets only one refusal.
        if (Officer(player) is not { } guild
            || player.Refuse<sa_guild_command_result>(CheckRules(request.Emblem, request.Introduce, request.Guildwar_req_grade)))
            return;
        SetRules(guild, request.Emblem, request.Introduce, request.Automatic_join_approval, request.Join_min_level, request.Guildwar_req_grade,
            request.Guildwar_enabled);
        Answer(player, Id_e.cq_guild_manage, Guilds.Info(guild));
        Changed(guild);
    }

    /// <summary>
    /// The emblem is an index into the table: with 20 entries, 0 to 19 are allowed, and without a
    /// table none is. The length of the introduction is measured after cleaning, because that is
    /// the text SetRules stores.
    /// </summary>
    ResultCode_e? CheckRules(int emblem, string? introduction, GuildMemberGrade_e warGrade) =>
        emblem < 0 || emblem >= (Guilds.Row.Emblem_infos?.Count ?? 0) || warGrade is not (GuildMemberGrade_e.Master or GuildMemberGrade_e.SemiMaster)
            ? ResultCode_e.GUILD_BAD_REQUEST
        : Clean(introduction).Length > ardo_defineConstants.GUILD_INTRODUCE_MAX ? ResultCode_e.GUILD_INTRODUCE_LENGTH
        : null;

    /// <summary>
    /// Doesn't refuse anything, so callers must run CheckRules first. The level is moved into its
    /// range instead: 0 becomes 1, and 150 becomes 99.
    /// </summary>
    static void SetRules(Guild guild, int emblem, string? introduction, bool takesAll, int leastLevel, GuildMemberGrade_e warGrade, bool fights)
    {
        (guild.Emblem, guild.Introduction, guild.TakesAll) = (emblem, Clean(introduction), takesAll);
        (guild.LeastLevel, guild.WarGrade, guild.Fights) = (Math.Clamp(leastLevel, 1, HighestLevel), warGrade, fights);
    }

    void SetNotice(Player player, cq_guild_set_notice request)
    {
        // Cleaned before the length is checked, so that removed characters don't count towards the
        // limit.
        string notice = Clean(request.Notice);
        if (Officer(player) is not { } guild
            || player.Refuse<sa_guild_command_result>(notice.Length > ardo_defineConstants.GUILD_NOTICE_MAX ? ResultCode_e.GUILD_NOTICE_LENGTH : null))
            return;
        guild.Notice = notice;
        Answer(player, Id_e.cq_guild_set_notice, Guilds.Info(guild));
        Changed(guild);
    }

    /// <summary>Changes a member's grade. Only the master can do this; a master who hands over the guild becomes a deputy.</summary>
    void ChangeGrade(Player player, cq_guild_change_member_grade request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        GuildMember? member = guild?.Find(request.Player_db_id);
        // Lower values are higher grades, so the range from Master to Normal also rules out the
        // special titles above Master. Players can't change their own grade, which means that a
        // master only steps down by naming a successor.
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsMaster(self.Grade) ? ResultCode_e.GUILD_PERMISSION
            : member is null ? ResultCode_e.GUILD_PLAYER_NOT_FOUND
            : member == self || request.Grade is < GuildMemberGrade_e.Master or > GuildMemberGrade_e.Normal ? ResultCode_e.GUILD_BAD_REQUEST
            // A bot can't become master of a players' guild, because it wouldn't manage the guild for its members.
            : request.Grade == GuildMemberGrade_e.Master && server.Accounts.FindCharacter(member.Id) is { } next && BotCharacters.IsBot(next)
                ? ResultCode_e.GUILD_NOT_OWNER
            : null;
        if (player.Refuse<sa_guild_command_result>(problem))
            return;
        // The successor is promoted before the old master becomes a deputy, so the guild isn't
        // without a master while the notifications of the first change are sent. Members get a
        // separate event for both changes.
        SetGrade(guild!, member!, request.Grade);
        if (request.Grade == GuildMemberGrade_e.Master)
            SetGrade(guild!, self!, GuildMemberGrade_e.SemiMaster);
        Answer(player, Id_e.cq_guild_change_member_grade, Guilds.Info(guild!));
    }

    internal void SetGrade(Guild guild, GuildMember member, GuildMemberGrade_e grade)
    {
        GuildMemberGrade_e old = member.Grade;
        // Without a real change, there is no mail and no event. This also means that the
        // comparison below never meets equal grades.
        if (old == grade)
            return;
        member.Grade = grade;
        if (server.Accounts.FindCharacter(member.Id) is { } character)
        {
            // A lower value is a promotion: going from Normal to SemiMaster sends the mail for a
            // raised grade. Write itself skips online players and bots, so this only reaches
            // players who are offline.
            server.Get<GuildMail>().Write(character, grade <= old ? GuildMail.Raised : GuildMail.Lowered, guild);
            if (server.PlayerOf(character) is { } player)
            {
                // Run after the new grade is stored, so that the applicants of guild and alliance
                // are handled according to it.
                GuildMembers.ShowApplicants(player);
                server.Get<AllianceManagement>().ShowApplicants(player);
            }
        }
        Guilds.Tell(guild, new sn_guild_event
        {
            Guild_db_id = guild.Id, Type = GuildEvent_e.UPDATED_GRADE, Player_db_id = member.Id, Name = member.Name, Old_grade = old, New_grade = grade,
        });
        server.Get<GuildTags>().Show(guild);
    }

    void End(Player player, cq_guild_disband request)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        // A guild can only be disbanded by its master and once nobody else counts as a member;
        // GuildMembers can name further obstacles.
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER
            : !GuildGrades.IsMaster(self.Grade) ? ResultCode_e.GUILD_PERMISSION
            : GuildMembers.Others(guild!, self).Any() ? ResultCode_e.GUILD_CANT_DISBAND_MEMBER_EXIST
            : GuildMembers.ProblemOfEnding(guild!);
        if (player.Refuse<sa_guild_command_result>(problem))
            return;
        Answer(player, Id_e.cq_guild_disband);
        GuildMembers.End(guild!);
    }

    /// <summary>Returns the guild of which the player is an officer, or sends a refusal and returns null.</summary>
    Guild? Officer(Player player)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        // The guild is set whenever a membership was found. Without a problem, Refuse returns
        // false, and the guild is passed on.
        ResultCode_e? problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER : GuildGrades.IsOfficer(self.Grade) ? null : ResultCode_e.GUILD_PERMISSION;
        return player.Refuse<sa_guild_command_result>(problem) ? null : guild;
    }

    /// <summary>
    /// Call this after the new values are stored. The event contains only the guild's id and the
    /// kind of change, not the new values themselves.
    /// </summary>
    internal void Changed(Guild guild)
    {
        Guilds.Tell(guild, new sn_guild_event { Guild_db_id = guild.Id, Type = GuildEvent_e.UPDATED_GUILD_INFO });
        server.Get<GuildTags>().Show(guild);
    }
}
