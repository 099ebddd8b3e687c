using ardo_msg_define;

namespace Ardo.Realm.Social;

/// <summary>By whom a character wants to be asked.</summary>
[StoredAs("Manners")]
public sealed class InvitationSettings
{
    public Invitation_e Party { get; set; } = Invitation_e.All;

    /// <summary>Into rooms where people gather for a dungeon.</summary>
    public Invitation_e Room { get; set; } = Invitation_e.All;

    public Invitation_e Duel { get; set; } = Invitation_e.All;

    public Invitation_e Guild { get; set; } = Invitation_e.All;

    /// <summary>Whether somebody may ask him.</summary>
    public static bool Allows(Character character, Character asker, Func<InvitationSettings, Invitation_e> wish) =>
        Allows(character, asker, wish(character.Get<InvitationSettings>()));

    public static bool Allows(Character character, Character asker, Invitation_e wish) => wish switch
    {
        Invitation_e.None => false,
        Invitation_e.Friends => Friends.AreFriends(character, asker.Id),
        _ => true,
    };

    /// <summary>Keeps what the player has chosen.</summary>
    public static void Update(Character character, ClientOption? option)
    {
        if (option is null)
            return;
        InvitationSettings invitationSettings = character.Get<InvitationSettings>();
        (invitationSettings.Party, invitationSettings.Room, invitationSettings.Duel, invitationSettings.Guild) = (option.Party_invitation,
            option.Timespace_invitation, option.Pvp_invitation,
            option.Guild_invitation);
    }
}
