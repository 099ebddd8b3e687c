using ardo_msg_define;

namespace Ardo.Realm.Social;

/// <summary>Whose invitations a character accepts, by the type of invitation.</summary>
[StoredAs("Manners")]
public sealed class InvitationSettings
{
    public Invitation_e Party { get; set; } = Invitation_e.All;

    /// <summary>Invitations to rooms in which players gather before a dungeon.</summary>
    public Invitation_e Room { get; set; } = Invitation_e.All;

    public Invitation_e Duel { get; set; } = Invitation_e.All;

    public Invitation_e Guild { get; set; } = Invitation_e.All;

    /// <summary>Whether a character accepts invitations from <paramref name="asker"/>.</summary>
    public static bool Allows(Character character, Character asker, Func<InvitationSettings, Invitation_e> wish) =>
        Allows(character, asker, wish(character.Get<InvitationSettings>()));

    public static bool Allows(Character character, Character asker, Invitation_e wish) => wish switch
    {
        Invitation_e.None => false,
        Invitation_e.Friends => Friends.AreFriends(character, asker.Id),
        _ => true,
    };

    /// <summary>Saves the player's settings.</summary>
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
