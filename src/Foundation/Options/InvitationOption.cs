using ardo_msg_define;

namespace Ardo.Options;

/// <summary>Whose invitations the player wants; the server keeps it too.</summary>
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

    /// <summary>The name over other players.</summary>
    [Preference("GuildDisplayType", 0)]
    public guild_display_type GuildDisplayType { get; init; }
}
