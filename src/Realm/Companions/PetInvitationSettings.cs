using ardo_msg_define;

namespace Ardo.Realm.Companions;

/// <summary>By whom a character's pet may be asked.</summary>
[StoredAs("PetManners")]
public sealed class PetInvitationSettings
{
    public Invitation_e Mating { get; set; } = Invitation_e.All;

    public Invitation_e Play { get; set; } = Invitation_e.All;

    /// <summary>Keeps what the player has chosen.</summary>
    public static void Update(Character character, ClientOption? option)
    {
        if (option is null)
            return;
        PetInvitationSettings manners = character.Get<PetInvitationSettings>();
        (manners.Mating, manners.Play) = (option.Pet_mating_invitation, option.Pet_play_invitation);
    }
}
