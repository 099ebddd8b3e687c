/*
 * Plays the guild part of a client: it tracks which guild the player is in, holds the guild's
 * data, and tells the GuildPage parts when to join, renew or forget. The guild's ID comes from the
 * unit's synchronised variables, overruled by a newer guild event until the unit catches up. Begin
 * requests the data for that ID, and the answers arrive through Take. Whoever changes the guild
 * must set m_told before calling Begin, since Begin and the check of the answer both read Id.
 * Compare sets all this against the server's guild, and also checks the server's own records for
 * consistency.
 */
using Ardo.Realm.Accounts;
using Ardo.Realm.Guilds;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Wire;
using ardo_define;
using ardo_define_guild;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_guild;
using money_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The player's guild: its members and their grades, applications, invitations and donations.</summary>
sealed class GuildScreen(RandomPlayer player) : ScreenPart(player)
{
    const int Applicants = 30;

    /// <summary>
    /// SemiMaster fills two of the four places, which makes it the likelier pick.
    /// </summary>
    static readonly GuildMemberGrade_e[] s_grades =
        [GuildMemberGrade_e.Master, GuildMemberGrade_e.SemiMaster, GuildMemberGrade_e.SemiMaster, GuildMemberGrade_e.Normal];

    /// <summary>
    /// The unit's variables by their latest values; a missing one reads as 0. Two of them form the
    /// guild's ID, the first as the upper 32 bits. The cast of the lower half to uint keeps a
    /// negative value from overwriting the upper half: 1 and -1 give 8589934591, not -1.
    /// </summary>
    readonly Dictionary<SyncVar, int> m_unit = [];
    /// <summary>
    /// In order of arrival; Answer takes them from the front.
    /// </summary>
    readonly List<long> m_invitations = [];
    List<GuildApplicantInfo> m_applicants = [];

    /// <summary>The guild from the latest guild event, and the one that the player's unit had then. The event counts until the unit's guild changes.</summary>
    (long Guild, long Before)? m_told;

    /// <summary>
    /// Which set of deeds applies depends on Id, so it changes as soon as a guild event is taken,
    /// before the unit's variables follow. Answering an invitation and accepting an applicant both
    /// read entry 0 of a list, so their weight is 0 while that list is empty.
    /// </summary>
    public override IEnumerable<Deed> Deeds => Id == 0 ?
    [
        new(3, () => new cq_guild_create
        {
            Name = NewName(), Automatic_join_approval = Log.OneIn(2), Join_min_level = 1, Guildwar_enabled = true,
            Guildwar_req_grade = GuildMemberGrade_e.SemiMaster,
        }),
        new(10, () => new cq_guild_apply { Guild_db_id = AnyGuild(), Confirm = Log.OneIn(2) }),
        new(m_invitations.Count > 0 ? 30 : 0, Answer),
        new(1, () => new cq_guild_list { Name = "", Automatic_join_approval = Log.OneIn(2), Use_join_min_level = Log.OneIn(2), Count = 10 }),
    ] :
    [
        new(m_applicants.Count > 0 ? 10 : 0, () => new cq_guild_accept { Player_db_id = m_applicants[0].Player_db_id, Accept = !Log.OneIn(4) }),
        new(4, () => Log.OneIn(2) ? new cq_guild_join_invite { Friend_pc_db_id = Play.AnyPlayer().Id }
            : new cq_guild_join_invite { Unit_instance_id = Play.AnyPlayer().Unit }),
        new(1, () => new cq_guild_manage
        {
            Automatic_join_approval = Log.OneIn(2), Join_min_level = 1, Guildwar_enabled = !Log.OneIn(5), Guildwar_req_grade = GuildMemberGrade_e.SemiMaster,
            Emblem = Log.Random.Next(16),
        }),
        new(1, () => new cq_guild_set_notice { Notice = Log.Letters(5) }),
        new(1, () => new cq_change_name
        {
            Type = (int)ChangeNameType.GUILD, Step_type = (int)(Log.OneIn(3) ? ChangeNameStepType.check : ChangeNameStepType.proc), Name = NewName(),
        }),
        new(2, () => new cq_guild_change_member_grade { Player_db_id = AnyMember(), Grade = Log.Pick(s_grades) }),
        new(4, () => new cq_guild_donation { Donate_type = money_type_e.gold, Value_count = Log.Random.Next(1, 4) }),
        new(1, () => new cq_guild_refresh_donation_count()),
        new(1, Part),
        new(Info?.Level < 6 ? 5 : 1, () => Do("helps the guild", Prosper)),
    ];

    /// <summary>The guild's data as the client has last received it; null without a guild.</summary>
    public GuildInfo? Info { get; private set; }

    /// <summary>The player's own entry in the list of members.</summary>
    public GuildMemberInfo? Self => Info?.Members?.Find(member => member.Player_db_id == Player.Id);

    /// <summary>The id of the player's guild; 0 without a guild.</summary>
    public long Id => m_told is { } told && told.Before == Shown ? told.Guild : Shown;

    /// <summary>The id of the guild whose name is shown above the character.</summary>
    long Shown => ((long)m_unit.GetValueOrDefault(SyncVar.UNIT_GUILD_DB_ID1) << 32) | (uint)m_unit.GetValueOrDefault(SyncVar.UNIT_GUILD_DB_ID2);

    /// <summary>Returns any guild; mostly one of the players, sometimes one that bots lead.</summary>
    public long AnyGuild() => Play.Game.Read(() =>
    {
        HashSet<long> bots = [.. Play.Game.Get<BotGuilds>().All.Select(guild => guild.Id)];
        // Drawn once, ahead of the query. Inside the filter it would be drawn anew for each guild
        // and mix both kinds.
        bool isBots = Log.OneIn(10);
        return Log.Pick(Play.Game.Get<GuildRegistry>().Known.Keys.Where(guild => bots.Contains(guild) == isBots).Order());
    });

    string NewName() => $"Guild{Log.Letters(3)}";

    public long AnyMember() => Log.Pick(Info?.Members ?? [])?.Player_db_id ?? 0;

    /// <summary>Requests the guild's data again.</summary>
    public void Renew()
    {
        // Without data there is no request, so this can't fetch a guild for the first time; Begin
        // does that.
        if (Info is { } guild)
            Player.Send(new cq_guild_info { Guild_db_id = guild.Db_id });
    }

    public override void Prepare(Character character) => Play.Game.Wallet.Earn(character, money_type_e.guild_point, 3000);

    /// <summary>
    /// Starts the guild's part from the current Id, and is also called by the guild events for a
    /// new guild. If the player has no guild, data that is still held is dropped and nothing is
    /// requested.
    /// </summary>
    public override void Begin()
    {
        if (Id == 0)
        {
            if (Info is not null)
                Forget();
            return;
        }
        Player.Send(new cq_guild_info { Guild_db_id = Id });
        Player.Send(new cq_guild_applicants { Count = Applicants });
        foreach (GuildPage page in Player.Parts<GuildPage>())
            page.Join(Id);
    }

    public override void Enter(CharacterInfo2 self) => TakeUnit(WorldHost.Variables(self));

    // The server asks again in the next zone.
    public override void Leave() => m_invitations.Clear();

    public override void Reconnect() => m_invitations.Clear();

    public override void Take(Record message)
    {
        switch (message)
        {
            // Updates of other units are skipped, as are those with an empty mask, which carry no
            // variables to decode.
            case sn_zone_update_unit { Sync_var_mask.Length: > 0 } unit when unit.Unit_instant_id == Player.Unit:
                TakeUnit(BitMask.BitMaskOptimized(unit.Sync_var_size, unit.Sync_var_mask, unit.Sync_var_values));
                break;
            case sa_guild_command_result answer:
                Take(answer);
                break;
            // An answer can arrive after the player has left or changed the guild. Comparing with
            // Id keeps such late data from becoming Info again.
            case sa_guild_info { Guild_info: { Db_id: not 0 } guild } when guild.Db_id == Id:
                Take(guild);
                break;
            case sa_guild_applicants answer:
                m_applicants = answer.Applicants ?? [];
                break;
            case sq_guild_join_invite question:
                m_invitations.Add(question.Guild_db_id);
                break;
            case sn_guild_event news:
                Take(news);
                break;
        }
    }

    public override IEnumerable<Fact> Compare(Character character, Avatar avatar)
    {
        Guild? guild = Play.Game.Get<GuildRegistry>().Of(character);
        // The event's view, the unit's variables and the received data must all name the server's
        // guild, hence the same ID three times on the other side; 0 stands for no guild.
        yield return new("guild", (Id, Shown, Info?.Db_id ?? 0), (guild?.Id ?? 0, guild?.Id ?? 0, guild?.Id ?? 0));
        yield return new("guild tag", (avatar.GuildName, avatar.AllianceName, avatar.Variables.GetValueOrDefault(SyncVar.UNIT_GUILD_EMBLEM)),
            (guild?.Name, guild is null ? "" : Play.Game.Get<AllianceRegistry>().Of(guild)?.Name, guild?.Emblem ?? 0));
        // The var pattern matches whatever Stats.Of returns; it is there to name the result within
        // the expression.
        yield return new("strength", (avatar.MaxHp, avatar.CombatStats.Attackpower, avatar.CombatStats.Defense),
            Stats.Of(character, Play.Game.Data) is var stats ? (stats.Maxhp, stats.Attackpower, stats.Defense) : default);
        // The facts below need both the server's guild and received data. A difference between the
        // two has already been reported by the first fact.
        if (guild is null || Info is not { } info)
            yield break;
        yield return new("members", Fact.Set((info.Members ?? []).Select(one => (one.Player_db_id, one.Grade))),
            Fact.Set(guild.Members.Select(one => (one.Id, one.Grade))));
        yield return new("masters", guild.Members.Count(one => GuildGrades.IsMaster(one.Grade)), 1);
        // This fact and the next check the server alone: a guild's members and applicants must be
        // characters whose own GuildMembership points back to the guild. Those for whom it doesn't
        // are listed by name against an empty string.
        yield return new("former members", Fact.Set(guild.Members.Where(one => MembershipOf(one.Id)?.Guild != guild.Id).Select(one => one.Name)), "");
        yield return new("former applicants", Fact.Set(guild.Applicants.Where(one => MembershipOf(one.Id)?.AppliedTo != guild.Id).Select(one => one.Name)), "");
        yield return new("guild money", (info.Guild_money_gold, info.Guild_money_key, info.Guild_token), (guild.Gold, guild.Keys, guild.Stamps));
        yield return new("guild rules", (info.Name, info.Level, info.Notice, info.Emblem, info.Automatic_join_approval, info.Guildwar_enabled),
            (guild.Name, guild.Level, guild.Notice, guild.Emblem, guild.TakesAll, guild.Fights));
        yield return new("donations", Self?.Donation_count, Play.Game.Get<GuildTreasury>().GiftsOf(character).Count);
        // Officers are expected to see the guild's applicants, and anyone else an empty list.
        yield return new("applicants", Fact.Set(m_applicants.Select(one => one.Player_db_id)),
            Fact.Set(GuildGrades.IsOfficer(guild.Find(character.Id)!.Grade) ? guild.Applicants.Select(one => one.Id) : []));
    }

    /// <summary>
    /// Null if the character can't be found. The comparisons above then count it as not belonging
    /// to the guild.
    /// </summary>
    GuildMembership? MembershipOf(long character) => Play.Game.Accounts.FindCharacter(character)?.Get<GuildMembership>();

    /// <summary>
    /// Needs at least one invitation. It is removed before the answer goes out, so that the next
    /// call takes the following one.
    /// </summary>
    ca_guild_join_invite Answer()
    {
        long guild = m_invitations[0];
        m_invitations.RemoveAt(0);
        return new() { Guild_db_id = guild, Yesno = !Log.OneIn(4) };
    }

    /// <summary>Seldom, since whoever leaves a guild can't do much in the next one for a day.</summary>
    Record? Part() => Log.Random.Next(8) switch
    {
        0 => new cq_guild_leave(),
        1 => new cq_guild_disband(),
        2 => new cq_guild_remove_member { Remove_player_db_id = AnyMember() },
        _ => null,
    };

    /// <summary>Gives the guild what it would otherwise get in weeks, so that it can do everything.</summary>
    void Prosper(Avatar avatar)
    {
        // The deed is offered by what the client shows, while the server may already have the
        // character in no guild.
        if (Play.Game.Get<GuildRegistry>().Of(avatar.Character) is not { } guild)
            return;
        guild.Stamps += 10;
        Play.Game.Get<GuildTreasury>().AddExperience(guild, 30_000);
        Play.Game.Get<GuildTreasury>().Earn(guild, 50_000, 5);
    }

    /// <summary>
    /// Merges instead of replacing, because an update may carry just some of the variables, and the
    /// others must keep their values.
    /// </summary>
    void TakeUnit(Dictionary<SyncVar, int> variables)
    {
        foreach ((SyncVar variable, int value) in variables)
            m_unit[variable] = value;
    }

    void Take(sa_guild_command_result answer)
    {
        // MsgId tells which request is being answered; the cast keeps its lower 16 bits for the
        // comparison. After a decision on an applicant, the list is requested again rather than
        // edited.
        if ((Id_e)(ushort)answer.MsgId == Id_e.cq_guild_accept)
            Player.Send(new cq_guild_applicants { Count = Applicants });
        else if ((Id_e)(ushort)answer.MsgId == Id_e.cq_guild_refresh_donation_count && Self is { } self)
            self.Donation_count = 0;
        else if ((Id_e)(ushort)answer.MsgId != Id_e.cq_guild_create && answer.Guild_info is { } guild)
            Take(guild);
    }

    void Take(GuildInfo guild)
    {
        // Set before the pages are told, since they read it through Own.Info while they renew.
        Info = guild;
        foreach (GuildPage page in Player.Parts<GuildPage>())
            page.Renew(guild);
    }

    void Take(sn_guild_event news)
    {
        if (news.Type == GuildEvent_e.BELONGS)
        {
            // The event confirms what is already held, with 0 on both sides for no guild. Going on
            // would drop good data and request it again.
            if (news.Guild_db_id == (Info?.Db_id ?? 0))
                return;
            // Pairs the new guild with the ID that the unit still shows. If the unit shows 0 and
            // the event names guild 7, the pair is (7, 0) and Id is 7 at once. When the unit shows
            // 7 too, the pair no longer applies and Shown gives the same result.
            m_told = (news.Guild_db_id, Shown);
            // Begin drops old data just for a player without a guild, so a move from one guild to
            // another has to do it here.
            if (Info is not null)
                Forget();
            if (news.Guild_db_id != 0)
                Begin();
        }
        else if (news.Type is (>= GuildEvent_e.ALLIANCE_JOINED and <= GuildEvent_e.ALLIANCE_UPDATED) or GuildEvent_e.SKILL or GuildEvent_e.HANDED_OUT)
        {
            // The pages take these.
        }
        else if (news.Player_db_id != Player.Id || news.Type == GuildEvent_e.UPDATED_GRADE)
        {
            // The event carries the new amounts, so they are shown at once, without waiting for
            // the data requested next.
            if (news.Type == GuildEvent_e.UPDATED_MONEY && Info is { } guild)
                (guild.Guild_money_gold, guild.Guild_money_key) = (news.Guild_money_gold, news.Guild_money_key);
            Renew();
        }
        else if (news.Type is GuildEvent_e.JOINED or GuildEvent_e.CREATE)
        {
            m_told = (news.Guild_db_id, Shown);
            // Invitations that are still open are pointless in a guild, and would otherwise be
            // answered after leaving it.
            m_invitations.Clear();
            Begin();
        }
        else if (news.Type is GuildEvent_e.LEFT or GuildEvent_e.REMOVED or GuildEvent_e.DISBANDED)
        {
            // Id becomes 0 immediately, although the unit may still show the former guild. This
            // switches the deeds and makes a late sa_guild_info fail its check against Id.
            m_told = (0, Shown);
            Forget();
        }
    }

    void Forget()
    {
        Info = null;
        foreach (GuildPage page in Player.Parts<GuildPage>())
            page.Forget();
    }
}
