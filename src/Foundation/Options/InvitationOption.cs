using ardo_msg_define;

namespace Ardo.Options;

/// <summary>From whom the player accepts invitations. Also stored on the server.</summary>
public sealed record InvitationOption
{
    [Preference("PartyInvitation", 3, least: 1, most: 3)]
    public Invitation_e PartyInvitation { get; init; }

    [Preference("TimespaceInvitation", 3, least: 1, most: 3)]
    public Invitation_e TimespaceInvitation { get; init; }

    [Preference("PvpInvitation", 3, least: 1, most: 3)]
    public Invitation_e PvpInvitation { get; init; }

    [Preference("PetMatingInvitation", 3, least: 1, most: 3)]
    public Invitation_e PetMatingInvitation { get; init; }

    [Preference("PetPlayingInvitation", 3, least: 1, most: 3)]
    public Invitation_e PetPlayingInvitation { get; init; }

    [Preference("GuildInvitataion", 3, least: 1, most: 3)]
    public Invitation_e GuildInvitation { get; init; }

    /// <summary>Whether the names of guilds or those of alliances are shown above other players.</summary>
    [Preference("GuildDisplayType", 0)]
    public guild_display_type GuildDisplayType { get; init; }
}
