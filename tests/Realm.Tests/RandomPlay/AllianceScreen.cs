/*
 * Plays the alliance part of a guild for a random player: it proposes requests, keeps what the
 * answers tell and compares that with the realm. Renew gets the guild's current data and asks for
 * the alliance if it isn't known yet, Take stores the answers, and Compare puts them next to the
 * guild and the AllianceRegistry. The state hangs on m_alliance: while it is null, the next Renew
 * requests everything again.
 */
using Ardo.Realm.Guilds;
using Ardo.Realm.World;
using ardo_define_guild;
using ardo_msg_guild;
using Record = Ardo.Schema.Record;

namespace Ardo.Tests;

/// <summary>The alliance of the player's guild.</summary>
sealed class AllianceScreen(RandomPlayer player) : GuildPage(player)
{
    /// <summary>
    /// Compare expects the complete set of applicants, so this number has to stay above what random
    /// play can bring together.
    /// </summary>
    const int Applicants = 30;

    static readonly GuildGrade_e[] s_grades = [GuildGrade_e.Master, GuildGrade_e.SemiMaster, GuildGrade_e.Normal];

    /// <summary>
    /// Null means that the details are unknown and have to be requested, not that the guild has no
    /// alliance. Id tells the latter.
    /// </summary>
    AllianceInfo? m_alliance;
    List<alliance_guild_info> m_guilds = [];
    List<alliance_applicant_info> m_applicants = [];

    /// <summary>
    /// Only the guild's master acts, with one set of requests without an alliance and another one
    /// within it. The weight for accepting is 0 while nobody has applied, since that request reads
    /// the first applicant.
    /// </summary>
    public override IEnumerable<Deed> Deeds => !IsMaster ? [] : Id == 0 ?
    [
        new(2, () => new cq_alliance_create
        {
            Name = $"Bund{Log.Letters(3)}", Automatic_join_approval = Log.OneIn(2), Join_min_level = 1, Territorywar_req_grade = GuildGrade_e.SemiMaster,
        }),
        new(4, () => new cq_alliance_apply { Alliance_name = AnyAlliance() }),
        new(1, () => new cq_alliance_list { Name = "", Automatic_join_approval = Log.OneIn(2), Use_join_min_level = Log.OneIn(2), Count = 10 }),
    ] :
    [
        new(m_applicants.Count > 0 ? 10 : 0, () => new cq_alliance_accept { Guild_name = m_applicants[0].Name, Accept = !Log.OneIn(4) }),
        new(1, () => new cq_alliance_manage { Automatic_join_approval = Log.OneIn(2), Join_min_level = 1, Territorywar_req_grade = GuildGrade_e.SemiMaster }),
        new(1, () => new cq_alliance_set_notice { Notice = Log.Letters(5) }),
        new(1, () => new cq_alliance_change_member_grade { Guild_db_id = Log.Pick(Guilds), Grade = Log.Pick(s_grades) }),
        new(1, () => Log.Random.Next(3) switch
        {
            0 => new cq_alliance_member_list(),
            1 => new cq_alliance_social_list { Guild_idx = (short)Log.Random.Next(Guilds.Length) },
            _ => new cq_alliance_territory_info { Alliance_db_id = Id },
        }),
        new(1, Part),
    ];

    /// <summary>The ids of the guilds in the alliance.</summary>
    public long[] Guilds => [.. m_guilds.Select(guild => guild.Guild_db_id)];

    /// <summary>
    /// Comes from the guild's data and not from m_alliance, so it is already right while the
    /// details are still on their way. It is 0 without a guild or an alliance.
    /// </summary>
    long Id => Own.Info?.Alliance_db_id ?? 0;

    /// <summary>
    /// If alliance 5 is known and the guild now belongs to 7, the old data is dropped and all three
    /// requests are sent. If it is still 5, nothing is sent.
    /// </summary>
    public override void Renew(GuildInfo guild)
    {
        if (guild.Alliance_db_id == 0 || (m_alliance is { } before && before.Db_id != guild.Alliance_db_id))
            (m_alliance, m_guilds) = (null, []);
        if (guild.Alliance_db_id == 0 || m_alliance is not null)
            return;
        Player.Send(new cq_alliance_info { Alliance_db_id = guild.Alliance_db_id });
        Player.Send(new cq_alliance_member_info { Alliance_db_id = guild.Alliance_db_id });
        Player.Send(new cq_alliance_applicants { Count = Applicants });
    }

    public override void Forget() => (m_alliance, m_guilds, m_applicants) = (null, [], []);

    /// <summary>
    /// Clearing this one field is enough to make the next Renew ask for details, members and
    /// applicants.
    /// </summary>
    public override void Reconnect() => m_alliance = null;

    public override void Take(Record message)
    {
        switch (message)
        {
            case sn_guild_event { Type: >= GuildEvent_e.ALLIANCE_JOINED and <= GuildEvent_e.ALLIANCE_UPDATED } news:
                // An application or its rejection doesn't change the alliance itself, so the known
                // data stays valid.
                if (news.Type is GuildEvent_e.ALLIANCE_APPLIED or GuildEvent_e.ALLIANCE_REJECTED)
                    break;
                m_alliance = null;
                Own.Renew();
                break;
            case sa_alliance_create answer:
                Change(answer.Alliance_db_id);
                Player.Send(new cq_alliance_info { Alliance_db_id = answer.Alliance_db_id });
                break;
            case sa_alliance_disband or sa_alliance_leave:
                Change(0);
                break;
            // An answer may arrive after the guild has left or changed its alliance. The
            // comparison with Id drops such late data.
            case sa_alliance_info { Alliance_info: { Db_id: not 0 } alliance } when alliance.Db_id == Id:
                m_alliance = alliance;
                break;
            // Without the check for 0, an answer with id 0 would match a guild that has no
            // alliance.
            case sa_alliance_member_info answer when Id != 0 && answer.Alliance_db_id == Id:
                m_guilds = answer.Infos ?? [];
                break;
            case sa_alliance_applicants answer:
                m_applicants = answer.Applicants ?? [];
                break;
            // An accepted guild moves from one list to the other, so both are requested.
            case sa_alliance_accept:
                Player.Send(new cq_alliance_applicants { Count = Applicants });
                Player.Send(new cq_alliance_member_info { Alliance_db_id = Id });
                break;
            case sa_alliance_remove:
                Player.Send(new cq_alliance_member_info { Alliance_db_id = Id });
                break;
            // The details name the leading guilds and the member list holds the grades, so a new
            // grade can change both.
            case sa_alliance_change_member_grade:
                Player.Send(new cq_alliance_info { Alliance_db_id = Id });
                Player.Send(new cq_alliance_member_info { Alliance_db_id = Id });
                break;
            case sa_alliance_manage answer when m_alliance is { } own:
                (own.Emblem, own.Automatic_join_approval) = (answer.Emblem, answer.Automatic_join_approval);
                break;
            case sa_alliance_set_notice answer:
                m_alliance?.Notice = answer.Notice;
                break;
        }
    }

    protected override IEnumerable<Fact> Compare(Guild guild, GuildMember self, Avatar avatar)
    {
        // The id in the guild's data and the id in the loaded details both have to match the
        // realm. Details that are still missing count as 0, so (5, 0) against (5, 5) is a
        // difference.
        yield return new("alliance", (Id, m_alliance?.Db_id ?? 0), (guild.Alliance, guild.Alliance));
        if (guild.Alliance == 0)
            yield break;
        // A guild that names an alliance unknown to the registry is an error of the realm itself,
        // not of the client's view, and ends the run.
        Alliance alliance = Play.Game.Get<AllianceRegistry>().Of(guild) ?? throw new RandomFault("lost alliance", guild.Name);
        yield return new("allied guilds", Fact.Set(m_guilds.Select(one => (one.Guild_db_id, one.Grade))),
            Fact.Set(alliance.Guilds.Select(one => (one.Id, one.Grade))));
        yield return new("allied leaders", (m_alliance?.Master_guild_dbid, m_alliance?.Sub_master_guild_dbid), (alliance.Master, alliance.Deputy));
        yield return new("alliance rules", (m_alliance?.Notice, m_alliance?.Automatic_join_approval), (alliance.Notice, alliance.TakesAll));
        // Applicants are expected only for the master of the leading guild. For all others the
        // list has to be empty.
        yield return new("allied applicants", Fact.Set(m_applicants.Select(one => one.Guild_db_id)),
            Fact.Set(alliance.Master == guild.Id && guild.Master == self ? alliance.Applicants.Select(one => one.Id) : []));
    }

    /// <summary>
    /// Choosing among the three newest alliances makes several guilds apply to the same one, so
    /// that there is something to accept.
    /// </summary>
    string AnyAlliance() => Play.Game.Read(() =>
        Log.Pick(Play.Game.Get<AllianceRegistry>().All.OrderByDescending(alliance => alliance.Id).Take(3))?.Name ?? "");

    /// <summary>
    /// Writes the new id into the guild's data at once, because Id and the checks in Take depend on
    /// it before the guild is renewed.
    /// </summary>
    void Change(long alliance)
    {
        (m_alliance, m_guilds) = (null, []);
        Own.Info?.Alliance_db_id = alliance;
    }

    /// <summary>
    /// Five of eight draws send nothing, which lets alliances live long enough for the other
    /// requests.
    /// </summary>
    Record? Part() => Log.Random.Next(8) switch
    {
        0 => new cq_alliance_leave(),
        1 => new cq_alliance_disband(),
        2 => new cq_alliance_remove { Remove_guild_db_id = Log.Pick(Guilds) },
        _ => null,
    };
}
