using Ardo.Net;
using Ardo.Social;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds.Pages;

/// <summary>Who would like to join the guild, or which guilds the alliance.</summary>
public sealed class GuildAcceptInfo : Page
{
    const int TAKE_IN = 52000220, NOT_NOW = 52000221;

    public bool m_IsAlliance;
    public RowPool<Person> m_reuseGrid = null!;

    /// <summary>Nobody else fits into the house.</summary>
    public Node? m_objMaxMember;

    static GuildManager Guilds => GuildManager.Instance;

    static bool IsFull => Guilds.GuildInfo is { } guild && guild.Members?.Count >= GuildManager.GetMetaLevelInfo(guild.Level)?.Max_member;

    protected override void OnShow()
    {
        On<Message.GuildApplicantsInfo>(message => Fill(message.listApplicants.Select(OfPlayer)));
        On<Message.AllianceApplicants>(message => Fill(message.infos.Select(OfGuild)));
        if (m_IsAlliance) NetworkManager.Instance?.cq_alliance_applicants(0, GuildManager.JOIN_REQUEST_COUNT);
        else NetworkManager.Instance?.cq_guild_applicants(0, GuildManager.JOIN_REQUEST_COUNT);
    }

    static Person OfPlayer(GuildApplicantInfo applicant) => Person.Of(applicant) with
    {
        Deeds =
        [
            new(TAKE_IN, who => NetworkManager.Instance?.cq_guild_accept(who.DbId, true), !IsFull),
            new(NOT_NOW, who => NetworkManager.Instance?.cq_guild_accept(who.DbId, false)),
        ],
    };

    static Person OfGuild(alliance_applicant_info applicant) => new(applicant.Guild_db_id, applicant.Name ?? "", 0, 0, applicant.Total_cp, IsOnline: true)
    {
        Guild = new(applicant.Guild_db_id, applicant.Master_pc_name ?? "", applicant.Emblem, 0),
        Deeds =
        [
            new(TAKE_IN, who => NetworkManager.Instance?.cq_alliance_accept(who.Name, true)),
            new(NOT_NOW, who => NetworkManager.Instance?.cq_alliance_accept(who.Name, false)),
        ],
    };

    void Fill(IEnumerable<Person> applicants)
    {
        m_reuseGrid.Fill(applicants);
        m_objMaxMember?.Active = !m_IsAlliance && IsFull;
    }
}
