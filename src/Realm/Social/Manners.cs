using ardo_msg_define;

namespace Ardo.Realm.Social;

/// <summary>By whom a character wants to be asked.</summary>
public sealed class Manners
{
    public Invitation_e Party { get; set; } = Invitation_e.All;

    /// <summary>Into rooms where people gather for a dungeon.</summary>
    public Invitation_e Room { get; set; } = Invitation_e.All;

    public Invitation_e Duel { get; set; } = Invitation_e.All;

    public Invitation_e Guild { get; set; } = Invitation_e.All;

    /// <summary>Whether somebody may ask him.</summary>
    public static bool Allows(Character character, Character asker, Func<Manners, Invitation_e> wish) =>
        Allows(character, asker, wish(character.Of<Manners>()));

    public static bool Allows(Character character, Character asker, Invitation_e wish) => wish switch
    {
        Invitation_e.None => false,
        Invitation_e.Friends => Friends.AreFriends(character, asker.Id),
        _ => true,
    };

    /// <summary>Keeps what the player has chosen.</summary>
    public static void Keep(Character character, ClientOption? option)
    {
        if (option is null)
            return;
        Manners manners = character.Of<Manners>();
        (manners.Party, manners.Room, manners.Duel, manners.Guild) = (option.Party_invitation, option.Timespace_invitation, option.Pvp_invitation,
            option.Guild_invitation);
    }
}
