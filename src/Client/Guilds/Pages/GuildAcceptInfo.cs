using Ardo.Data;
using Ardo.Net;
using Ardo.People;
using Ardo.Ui;
using ardo_define_guild;

namespace Ardo.Guilds.Pages;

/// <summary>Lists the players who have applied to the guild, or the guilds that have applied to the alliance.</summary>
public sealed class GuildAcceptInfo : Page
{
    const int TAKE_IN = 52000220, NOT_NOW = 52000221, LOOK = 52000261, HOUSE_FULL = 52000274, ALLIANCE_FULL = 52000346;

    public bool m_IsAlliance;
    public RowPool<Person> m_reuseGrid = null!;

    /// <summary>Visible when the guild has no room for more members.</summary>
    public Label? m_objMaxMember;

    static GuildManager Guilds => GuildManager.Instance;

    /// <summary>The reason why nobody else can be accepted; empty while there is room.</summary>
    internal string Full =>
        (m_IsAlliance ? Guilds.AllianceMemeberGuild.Count >= Wire.GuildLimits.MostAllied
            : Guilds.GuildInfo is { } guild && guild.Members?.Count >= GuildManager.GetMetaLevelInfo(guild.Level)?.Max_member)
        ? LocalizeText.Translation(m_IsAlliance ? ALLIANCE_FULL : HOUSE_FULL) : "";

    protected override void OnShow()
    {
        // Guild and alliance pages use this class, so each instance handles only its own applicants.
        if (m_IsAlliance) On<Message.AllianceApplicants>(message => Fill(message.infos.Select(OfGuild)));
        else On<Message.GuildApplicantsInfo>(message => Fill(message.listApplicants.Select(OfPlayer)));
        On<Message.GuildOwnChange>(ShowRoom);
        On<Message.AllianceStorageMember>(ShowRoom);
        if (m_IsAlliance) NetworkManager.Instance?.cq_alliance_applicants(0, GuildManager.JOIN_REQUEST_COUNT);
        else NetworkManager.Instance?.cq_guild_applicants(0, GuildManager.JOIN_REQUEST_COUNT);
    }

    static Person OfPlayer(GuildApplicantInfo applicant) => Person.Of(applicant) with
    {
        LastSeen = applicant.Apply_date,
        Actions =
        [
            new(TAKE_IN, who => NetworkManager.Instance?.cq_guild_accept(who.DbId, true)),
            new(NOT_NOW, who => NetworkManager.Instance?.cq_guild_accept(who.DbId, false)),
            new(LOOK, who => NetworkManager.Instance?.cq_zone_other_character_info(0, who.DbId)),
        ],
    };

    /// <summary>
    /// Converts a guild into an entry of the list, which is made for players. The entry's level is the number of territories, and its guild name is the name of
    /// the guild master.
    /// </summary>
    static Person OfGuild(alliance_applicant_info applicant) =>
        new(applicant.Guild_db_id, applicant.Name ?? "", applicant.Territoy_count, 0, applicant.Total_cp, IsOnline: true)
    {
        LastSeen = applicant.Apply_date,
        Guild = new(applicant.Guild_db_id, applicant.Master_pc_name ?? "", applicant.Emblem, 0),
        Actions =
        [
            new(TAKE_IN, who => NetworkManager.Instance?.cq_alliance_accept(who.Name, true)),
            new(NOT_NOW, who => NetworkManager.Instance?.cq_alliance_accept(who.Name, false)),
            new(LOOK, who => MessageSender.Instance.GuildPageChange(new(GuildUI.ePAGE.InfoMain, who.DbId))),
        ],
    };

    void Fill(IEnumerable<Person> applicants)
    {
        m_reuseGrid.Fill(applicants);
        m_objMaxMember?.Text = Full;
    }

    /// <summary>Updates the notice and the buttons that depend on the room for more members.</summary>
    void ShowRoom()
    {
        m_objMaxMember?.Text = Full;
        m_reuseGrid.Refresh();
    }
}
