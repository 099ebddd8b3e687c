namespace Ardo.Realm.Companions;

/// <summary>An invitation from one player to another to let their pets play or mate.</summary>
/// <param name="Asker">The player who has sent the invitation.</param>
/// <param name="Asked">The player who has to answer.</param>
/// <param name="IsPlay">True for playing, false for mating.</param>
/// <param name="Toy">The toy that the sender provides; 0 for none.</param>
/// <param name="End">When the invitation expires.</param>
sealed record PetInvitation(Avatar Asker, Avatar Asked, bool IsPlay, int Toy, DateTime End)
{
    /// <summary>Whether both players are still in the zone and alive.</summary>
    public bool IsAlive => IsHere(Asker) && IsHere(Asked);

    public static bool IsHere(Avatar avatar) => avatar.Player.Avatar == avatar && avatar.Zone.Find(avatar.Id) == avatar && !avatar.IsDead;
}
