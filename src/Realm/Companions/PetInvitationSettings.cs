using ardo_msg_define;

namespace Ardo.Realm.Companions;

/// <summary>From whom a character accepts invitations for its pet.</summary>
[StoredAs("PetManners")]
public sealed class PetInvitationSettings
{
    public Invitation_e Mating { get; set; } = Invitation_e.All;

    public Invitation_e Play { get; set; } = Invitation_e.All;

    /// <summary>Saves the settings that the client has sent.</summary>
    public static void Update(Character character, ClientOption? option)
    {
        if (option is null)
            return;
        PetInvitationSettings manners = character.Get<PetInvitationSettings>();
        (manners.Mating, manners.Play) = (option.Pet_mating_invitation, option.Pet_play_invitation);
    }
}
