/*
 * Answers the requests with which guild masters found, run, join and leave alliances. A handler
 * that changes something first finds the guild or alliance the player may act for, through
 * MasterOf, LedBy or HelpedBy, then keeps the first reason for refusal in a nullable code and
 * touches the alliance only if there is none. Membership is stored twice, in the alliance's list
 * of guilds and in the guild's own alliance id; Enter and RemoveGuild change both together. Tell
 * passes the news on to the guilds that are in the alliance at that moment.
 */
using Ardo.Wire;
using ardo_define_guild;
using ardo_msg_guild;
using guild_meta;

namespace Ardo.Realm.Guilds;

/// <summary>Creates and ends alliances, adds and removes guilds, and changes the alliance's settings. Only a guild's master can act for the guild.</summary>
public sealed class AllianceManagement(GameServer server) : IFeature
{
    /// <summary>
    /// MostApplicants limits both the waiting applications of an alliance and the entries in one
    /// reply of the list. HighestLevel is the upper bound for the level that an alliance can
    /// demand.
    /// </summary>
    const int MostApplicants = 30, HighestLevel = 99;

    GuildRegistry Guilds => server.Get<GuildRegistry>();

    AllianceRegistry Alliances => server.Get<AllianceRegistry>();

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_alliance_create>(Found);
        handlers.On<cq_alliance_manage>(Manage);
        handlers.On<cq_alliance_set_notice>(SetNotice);
        handlers.On<cq_alliance_change_member_grade>(ChangeGrade);
        handlers.On<cq_alliance_disband>(Disband);
        handlers.OnContact<cq_alliance_apply>(Apply);
        handlers.On<cq_alliance_applicants>(ListApplicants);
        handlers.On<cq_alliance_accept>(Decide);
        handlers.On<cq_alliance_remove>(Expel);
        handlers.On<cq_alliance_leave>(Leave);
    }

    void Found(Player player, cq_alliance_create request)
    {
        Guild? guild = MasterOf(player, out ResultCode_e? problem);
        string name = request.Name?.Trim() ?? "";
        // The checks run in order and stop at the first refusal. Payment stands last because it
        // has an effect: a bad name or emblem is refused before any gold is asked for.
        problem ??= guild!.Alliance != 0 ? ResultCode_e.GUILD_ALREADY_IN_ALLIANCE
            : player.Session!.Character!.Level < Alliances.Row.Create_level || !Guilds.Has(guild, GuildUnlockType_e.Alliance, 1)
                ? ResultCode_e.GUILD_ALLIANCE_CREATE_LEVEL_TOO_LOW
            : server.Get<GuildManagement>().CheckName(name, Alliances.Find(name) is not null, ResultCode_e.GUILD_ALLIANCE_NAME_DUPLICATED)
            ?? CheckRules(request.Emblem, request.Introduce, request.Territorywar_req_grade)
            ?? (server.Get<GuildTreasury>().Pay(guild, Alliances.Row.Create_gold) ? null : ResultCode_e.GUILD_NOT_ENOUGH_GOLD);
        if (player.Refuse<sa_alliance_create>(problem))
            return;
        Alliance alliance = Alliances.Add(name);
        SetRules(alliance, request.Emblem, request.Introduce, request.Automatic_join_approval, request.Join_min_level, request.Territorywar_req_grade);
        // The founder must be in the list before Tell runs, since Tell reaches only guilds that
        // are already members.
        Enter(alliance, guild!, GuildGrade_e.Master);
        player.Send(new sa_alliance_create { Alliance_db_id = alliance.Id });
        Tell(alliance, GuildEvent_e.ALLIANCE_JOINED, guild!);
    }

    void Manage(Player player, cq_alliance_manage request)
    {
        Alliance? alliance = LedBy(player, out ResultCode_e? problem);
        if (player.Refuse<sa_alliance_manage>(problem ?? CheckRules(request.Emblem, request.Introduce, request.Territorywar_req_grade)))
            return;
        SetRules(alliance!, request.Emblem, request.Introduce, request.Automatic_join_approval, request.Join_min_level, request.Territorywar_req_grade);
        // The reply is read back from the alliance, not copied from the request, because SetRules
        // cleans the text and clamps the level: a demanded level of 150 comes back as 99.
        player.Send(new sa_alliance_manage
        {
            Emblem = alliance!.Emblem, Introduce = alliance.Introduction, Automatic_join_approval = alliance.TakesAll,
            Join_min_level = (short)alliance.LeastLevel,
            Territorywar_req_grade = alliance.WarGrade,
        });
        Tell(alliance, GuildEvent_e.ALLIANCE_UPDATED, Guilds.Of(player.Session!.Character!)!);
        foreach (Guild guild in Alliances.GuildsOf(alliance).ToList())
            server.Get<GuildTags>().Show(guild);
    }

    /// <summary>
    /// Valid emblems run from 0 to one below the number of Emblem_infos, so with three of them 0, 1
    /// and 2 pass; if the list is null, none does. The introduction is measured after cleaning, in
    /// the form in which SetRules stores it.
    /// </summary>
    ResultCode_e? CheckRules(int emblem, string? introduction, GuildGrade_e warGrade) =>
        emblem < 0 || emblem >= (Alliances.Row.Emblem_infos?.Count ?? 0) || warGrade is not (GuildGrade_e.Master or GuildGrade_e.SemiMaster)
            ? ResultCode_e.GUILD_BAD_REQUEST
        : GuildManagement.Clean(introduction).Length > ardo_defineConstants.GUILD_INTRODUCE_MAX ? ResultCode_e.GUILD_INTRODUCE_LENGTH
        : null;

    /// <summary>
    /// Stores without refusing anything, so CheckRules has to come first. Only the level is
    /// corrected here: 0 becomes 1, and 120 becomes 99.
    /// </summary>
    static void SetRules(Alliance alliance, int emblem, string? introduction, bool takesAll, int leastLevel, GuildGrade_e warGrade)
    {
        (alliance.Emblem, alliance.Introduction, alliance.TakesAll) = (emblem, GuildManagement.Clean(introduction), takesAll);
        (alliance.LeastLevel, alliance.WarGrade) = (Math.Clamp(leastLevel, 1, HighestLevel), warGrade);
    }

    void SetNotice(Player player, cq_alliance_set_notice request)
    {
        Alliance? alliance = LedBy(player, out ResultCode_e? problem);
        // Cleaned before it is measured, so that the limit applies to the very text that is stored
        // and sent.
        string notice = GuildManagement.Clean(request.Notice);
        if (player.Refuse<sa_alliance_set_notice>(problem ?? (notice.Length > ardo_defineConstants.GUILD_NOTICE_MAX ? ResultCode_e.GUILD_NOTICE_LENGTH : null)))
            return;
        alliance!.Notice = notice;
        player.Send(new sa_alliance_set_notice { Notice = notice });
        Tell(alliance, GuildEvent_e.ALLIANCE_UPDATED, Guilds.Of(player.Session!.Character!)!);
    }

    /// <summary>Changes a guild's grade in the alliance. There is only one deputy guild. A guild that hands over the lead becomes the deputy.</summary>
    void ChangeGrade(Player player, cq_alliance_change_member_grade request)
    {
        Alliance? alliance = LedBy(player, out ResultCode_e? problem);
        AllianceGuild? other = alliance?.Find(request.Guild_db_id);
        // The leading guild cannot be regraded directly; it loses the lead only when another guild
        // is given it. The range test relies on Master being the lowest value and Normal the
        // highest.
        problem ??= other is null ? ResultCode_e.GUILD_TARGET_NOT_ALLIANCE
            : other.Grade == GuildGrade_e.Master || request.Grade is < GuildGrade_e.Master or > GuildGrade_e.Normal ? ResultCode_e.GUILD_BAD_REQUEST
            : null;
        if (player.Refuse<sa_alliance_change_member_grade>(problem))
            return;
        // Clears the deputy's place for either promotion: a new deputy takes it, or the old leader
        // does. With A leading, B deputy and C normal, giving C the lead makes B normal, A deputy
        // and C leader.
        if (request.Grade != GuildGrade_e.Normal)
        {
            foreach (AllianceGuild deputy in alliance!.Guilds.Where(one => one.Grade == GuildGrade_e.SemiMaster))
                deputy.Grade = GuildGrade_e.Normal;
        }
        // Has to happen before the other guild gets its grade. Master returns the first guild with
        // that grade, so with two of them the new leader could be the one demoted.
        if (request.Grade == GuildGrade_e.Master)
            alliance!.Find(alliance.Master)!.Grade = GuildGrade_e.SemiMaster;
        other!.Grade = request.Grade;
        player.Send(new sa_alliance_change_member_grade());
        Tell(alliance!, GuildEvent_e.ALLIANCE_GRADE, Guilds.Find(other.Id)!, (int)request.Grade);
    }

    void Disband(Player player, cq_alliance_disband request)
    {
        Alliance? alliance = LedBy(player, out ResultCode_e? problem);
        // The alliance is looked at only when LedBy reported no problem, as it is null otherwise.
        // Other guilds have to be gone first.
        if (player.Refuse<sa_alliance_disband>(problem ?? (alliance!.Guilds.Count > 1 ? ResultCode_e.GUILD_ALLIANCE_MEMBER_EXIST : null)))
            return;
        player.Send(new sa_alliance_disband());
        // The one guild left is the player's own, and removing the last guild is what ends the
        // alliance.
        RemoveGuild(alliance!, alliance!.Guilds[0].Id, GuildEvent_e.ALLIANCE_LEFT);
    }

    void Apply(Player player, cq_alliance_apply request)
    {
        Guild? guild = MasterOf(player, out ResultCode_e? problem);
        Alliance? alliance = Alliances.Find(request.Alliance_name?.Trim() ?? "");
        // An earlier application and a full list matter only where applications wait. If the
        // alliance has begun to take all guilds since, a guild still on the list can apply again
        // and joins at once; Enter then clears the old entry.
        problem ??= alliance is null ? ResultCode_e.GUILD_ALLIENCE_NOT_FIND
            : !alliance.TakesAll && alliance.Applicants.Exists(one => one.Id == guild!.Id) ? ResultCode_e.GUILD_ALREADY_APPLY_ALLIANCE
            : Problem(alliance, guild!)
                ?? (!alliance.TakesAll && alliance.Applicants.Count >= MostApplicants ? ResultCode_e.GUILD_ALLIANCE_APPLICANT_FULL : null);
        if (player.Refuse<sa_alliance_apply>(problem))
            return;
        if (alliance!.TakesAll)
        {
            Enter(alliance, guild!, GuildGrade_e.Normal);
            Tell(alliance, GuildEvent_e.ALLIANCE_JOINED, guild!);
        }
        else
        {
            alliance.Applicants.Add(new() { Id = guild!.Id, Since = server.Now });
            // With the leader offline nobody is told now, but the application stays in the list
            // until he asks for it.
            LeaderOf(alliance)?.Send(News(GuildEvent_e.ALLIANCE_APPLIED, Guilds.Find(alliance.Master)!, guild, alliance));
            ShowApplicants(alliance);
        }
        // Sent last, so that the client already knows whether the guild was accepted.
        player.Send(new sa_alliance_apply());
    }

    /// <summary>Returns the master of the leading guild, who decides about applications; null while offline.</summary>
    Player? LeaderOf(Alliance alliance) => Guilds.Find(alliance.Master) is not { } guild ? null
        : Guilds.Listeners(guild).FirstOrDefault(player => guild.Master?.Id == player.Session!.Character!.Id);

    void ShowApplicants(Alliance alliance)
    {
        if (LeaderOf(alliance) is { } leader)
            ShowApplicants(leader);
    }

    /// <summary>Sends the list of applicants, or an empty one if the player may not see it.</summary>
    internal void ShowApplicants(Player player) => ListApplicants(player, new() { Count = MostApplicants });

    /// <summary>Withdraws all applications of a guild.</summary>
    internal void Withdraw(Guild guild)
    {
        // The filter itself removes the applications and keeps the alliances that had one. ToList
        // completes all removals before the first list is sent and lets the loop run over a copy.
        foreach (Alliance alliance in Alliances.All.Where(alliance => alliance.Applicants.RemoveAll(one => one.Id == guild.Id) > 0).ToList())
            ShowApplicants(alliance);
    }

    /// <summary>
    /// The conditions for joining, checked when a guild applies and again when it is accepted,
    /// because levels, membership and the number of allied guilds can change in between. A guild
    /// without a master counts as level 0 and so fails any minimum from 1 up.
    /// </summary>
    ResultCode_e? Problem(Alliance alliance, Guild guild) =>
        guild.Alliance != 0 ? ResultCode_e.GUILD_ALREADY_IN_ALLIANCE
        : !Guilds.Has(guild, GuildUnlockType_e.Alliance, 1) ? ResultCode_e.GUILD_NOT_ENOUGH_LEVEL
        : (guild.Master?.Level ?? 0) < alliance.LeastLevel ? ResultCode_e.GUILD_JOIN_LEVEL_TOO_LOW
        : alliance.Guilds.Count >= GuildLimits.MostAllied ? ResultCode_e.GUILD_ALLIANCE_MEMBER_FULL
        : null;

    void ListApplicants(Player player, cq_alliance_applicants request)
    {
        // The reason for a refusal is dropped on purpose: a player who leads no alliance gets zero
        // counts and an empty list.
        Alliance? alliance = LedBy(player, out _);
        // The total counts all stored applications, while the page is cut first and then loses
        // guilds that are no longer found, so it can be shorter than asked. With 25 applicants, a
        // start of 20 and a count of 50, the count is cut to 30 and at most 5 entries are sent.
        player.Send(new sa_alliance_applicants
        {
            Total_count = alliance?.Applicants.Count ?? 0, Alliance_member_count = (short)(alliance?.Guilds.Count ?? 0),
            Applicants =
            [
                .. (alliance?.Applicants ?? []).Skip(Math.Max(0, request.Start_index)).Take(Math.Clamp(request.Count, 0, MostApplicants))
                    .Select(one => (Place: one, Guild: Guilds.Find(one.Id))).Where(one => one.Guild is not null)
                    .Select(one => Alliances.Applicant(one.Guild!, one.Place)),
            ],
        });
    }

    void Decide(Player player, cq_alliance_accept request)
    {
        Alliance? alliance = LedBy(player, out ResultCode_e? problem);
        // The request names the guild, so the name is compared with the present names of the
        // applicants. A guild that was renamed or has withdrawn is not found and counts as
        // changed.
        Guild? guild = alliance?.Applicants.Select(one => Guilds.Find(one.Id)).FirstOrDefault(guild => guild?.Name == request.Guild_name);
        // Only acceptance checks the conditions for joining, so a guild that no longer meets them
        // can still be turned away.
        problem ??= guild is null ? ResultCode_e.GUILD_TARGET_GUILD_CHANGED : request.Accept ? Problem(alliance!, guild) : null;
        if (player.Refuse<sa_alliance_accept>(problem))
            return;
        player.Send(new sa_alliance_accept());
        if (request.Accept)
        {
            // Enter also takes the guild off the list of applicants, so nothing needs to be
            // removed here.
            Enter(alliance!, guild!, GuildGrade_e.Normal);
            Tell(alliance!, GuildEvent_e.ALLIANCE_JOINED, guild!);
            Write(guild!, GuildMail.Allied, alliance!);
        }
        else
        {
            TurnAway(alliance!, guild!, GuildMail.NotAllied);
        }
    }

    /// <summary>Rejects a guild's application and notifies the guild.</summary>
    void TurnAway(Alliance alliance, Guild guild, int letter)
    {
        // Serves both a refusal by the leader and the end of the alliance; the letter tells the
        // two apart. It changes the list of applicants, so a caller that loops over them needs a
        // copy.
        alliance.Applicants.RemoveAll(one => one.Id == guild.Id);
        Guilds.Tell(guild, News(GuildEvent_e.ALLIANCE_REJECTED, guild, guild, alliance));
        Write(guild, letter, alliance);
    }

    void Expel(Player player, cq_alliance_remove request)
    {
        // The deputy guild's master may do this too, unlike the other actions on an alliance.
        Alliance? alliance = HelpedBy(player, out ResultCode_e? problem);
        AllianceGuild? other = alliance?.Find(request.Remove_guild_db_id);
        // Neither the leading guild nor the player's own can be removed this way. A guild that is
        // no longer found skips the question of bids, so its leftover entry can still be cleared.
        problem ??= other is null ? ResultCode_e.GUILD_TARGET_NOT_ALLIANCE
            : other.Grade == GuildGrade_e.Master || other.Id == Guilds.Of(player.Session!.Character!)!.Id ? ResultCode_e.GUILD_ALLIANCE_PERMISSION
            : Guilds.Find(other.Id) is { } bidder && server.Get<Territories>().HasOutbid(bidder) ? ResultCode_e.GUILD_CANT_DISBAND_BATTLE
            : null;
        if (player.Refuse<sa_alliance_remove>(problem))
            return;
        Guild? gone = Guilds.Find(other!.Id);
        RemoveGuild(alliance!, other.Id, GuildEvent_e.ALLIANCE_REMOVED);
        if (gone is not null)
            Write(gone, GuildMail.Alone, alliance!);
        player.Send(new sa_alliance_remove());
    }

    void Leave(Player player, cq_alliance_leave request)
    {
        Guild? guild = MasterOf(player, out ResultCode_e? problem);
        Alliance? alliance = guild is null ? null : Alliances.Of(guild);
        // The leading guild may go only when it is alone, and its leaving then ends the alliance
        // just as Disband does. Otherwise it has to hand over the lead first.
        problem ??= alliance is null ? ResultCode_e.GUILD_NOT_ALLIANCE
            : alliance.Master == guild!.Id && alliance.Guilds.Count > 1 ? ResultCode_e.GUILD_MASTER_GUILD_TRY_LEAVE : null;
        if (player.Refuse<sa_alliance_leave>(problem))
            return;
        player.Send(new sa_alliance_leave());
        RemoveGuild(alliance!, guild!.Id, GuildEvent_e.ALLIANCE_LEFT);
    }

    /// <summary>
    /// Checks nothing itself: the caller must have made sure that the guild is free and may join.
    /// </summary>
    internal void Enter(Alliance alliance, Guild guild, GuildGrade_e grade)
    {
        // Withdraws the applications everywhere, this alliance included, so that a guild with an
        // alliance waits on no list.
        Withdraw(guild);
        alliance.Guilds.Add(new() { Id = guild.Id, Grade = grade, Since = server.Now });
        guild.Alliance = alliance.Id;
        server.Get<GuildTags>().Show(guild);
        // The map shows the bids of the player's own alliance.
        server.Get<Territories>().ShowMap();
    }

    /// <summary>
    /// Removes a guild from its alliance. If it was the leading guild, the deputy or the oldest guild takes over. If it was the last guild, the alliance ends,
    /// and the guild gets the items in the alliance's storage.
    /// </summary>
    internal void RemoveGuild(Alliance alliance, long id, GuildEvent_e how)
    {
        // The guild can be missing while its entry still stands. The entry is removed all the
        // same, and only the steps that need the guild are left out.
        Guild? guild = Guilds.Find(id);
        // Told before the removal, because Tell reaches only current members and the departing
        // guild has to hear of it too.
        if (guild is not null)
            Tell(alliance, how, guild);
        alliance.Guilds.RemoveAll(one => one.Id == id);
        if (guild is not null)
        {
            guild.Alliance = 0;
            server.Get<Territories>().Withdraw(guild);
        }
        if (alliance.Guilds.Count == 0)
        {
            server.Get<GuildStorage>().Clear(alliance, guild);
            // The copy is needed because TurnAway removes each applicant from the list being read.
            foreach (Guild applicant in alliance.Applicants.Select(one => Guilds.Find(one.Id)).OfType<Guild>().ToList())
                TurnAway(alliance, applicant, GuildMail.NoMore);
            Alliances.Remove(alliance);
        }
        else if (alliance.Master == 0)
        {
            // Grades sort with the deputy ahead of normal guilds, and the earliest date of joining
            // decides among equals. Without a deputy, a guild that joined in March goes before one
            // that joined in May.
            AllianceGuild next = alliance.Guilds.OrderBy(one => one.Grade).ThenBy(one => one.Since).First();
            next.Grade = GuildGrade_e.Master;
            if (Guilds.Find(next.Id) is { } leads)
                Tell(alliance, GuildEvent_e.ALLIANCE_GRADE, leads, (int)GuildGrade_e.Master);
        }
        // Shown only now, when the guild's alliance id is already 0.
        if (guild is not null)
            server.Get<GuildTags>().Show(guild);
        server.Get<Territories>().ShowMap();
    }

    /// <summary>Sends mail to a guild's master if that player is offline.</summary>
    void Write(Guild guild, int form, Alliance alliance)
    {
        // A guild without a master is looked up with id 0, and mail is written only if a character
        // is found.
        if (server.Accounts.FindCharacter(guild.Master?.Id ?? 0) is { } master)
            server.Get<GuildMail>().Write(master, form, alliance.Name);
    }

    /// <summary>Returns the guild whose master the player is, or null and the reason for the refusal.</summary>
    Guild? MasterOf(Player player, out ResultCode_e? problem)
    {
        (Guild? guild, GuildMember? self) = Guilds.MembershipOf(player);
        // Being in no guild and lacking the rank give different reasons. The guild is returned
        // only when there is no problem, so callers may rely on it once they have checked the
        // code.
        problem = self is null ? ResultCode_e.GUILD_NOT_MEMBER : GuildGrades.IsMaster(self.Grade) ? null : ResultCode_e.GUILD_PERMISSION;
        return problem is null ? guild : null;
    }

    /// <summary>Returns the alliance that the player leads, or null and the reason for the refusal.</summary>
    Alliance? LedBy(Player player, out ResultCode_e? problem) => By(player, alliance => alliance.Master, out problem);

    /// <summary>Returns the alliance that the player leads as master of the leading or the deputy guild, or null and the reason for the refusal.</summary>
    Alliance? HelpedBy(Player player, out ResultCode_e? problem) => By(player, alliance => alliance.Deputy, out problem);

    /// <summary>
    /// The guild that leads always passes, and the function names a second one that does. With
    /// guild 7 leading and guild 9 as deputy, LedBy admits only 7, since it names the leader again,
    /// while HelpedBy admits both. A reason already given by MasterOf is kept.
    /// </summary>
    Alliance? By(Player player, Func<Alliance, long> also, out ResultCode_e? problem)
    {
        Guild? guild = MasterOf(player, out problem);
        Alliance? alliance = guild is null ? null : Alliances.Of(guild);
        problem ??= alliance is null ? ResultCode_e.GUILD_NOT_ALLIANCE : alliance.Master == guild!.Id || also(alliance) == guild.Id ? null
            : ResultCode_e.GUILD_ALLIANCE_PERMISSION;
        return problem is null ? alliance : null;
    }

    /// <summary>Notifies the members of all guilds in the alliance of a change to one guild. Their clients then request the new data.</summary>
    void Tell(Alliance alliance, GuildEvent_e what, Guild about, int grade = 0)
    {
        // Each guild gets its own message, since the message carries the id of the guild that
        // receives it.
        foreach (Guild guild in Alliances.GuildsOf(alliance).ToList())
            Guilds.Tell(guild, News(what, guild, about, alliance, grade));
    }

    /// <summary>
    /// Some fields hold other things than their names suggest: Player_db_id is the id of the guild
    /// concerned, By is the alliance's name, and Value is the new grade, or 0 for news that has
    /// none.
    /// </summary>
    static sn_guild_event News(GuildEvent_e what, Guild to, Guild about, Alliance alliance, int grade = 0) =>
        new() { Guild_db_id = to.Id, Type = what, Player_db_id = about.Id, Guild_name = about.Name, By = alliance.Name, Value = grade };
}
