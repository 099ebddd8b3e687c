namespace Ardo.Realm.Companions;

/// <summary>A question from one player to another about their pets, until it is answered.</summary>
/// <param name="Asker">Who wants to.</param>
/// <param name="Asked">Who has to say.</param>
/// <param name="IsPlay">They would play; else there may be a young one.</param>
/// <param name="Toy">What the asker brings along; 0 for nothing.</param>
/// <param name="End">When the question is forgotten.</param>
sealed record PetInvitation(Avatar Asker, Avatar Asked, bool IsPlay, int Toy, DateTime End)
{
    /// <summary>Both still stand where the question was asked.</summary>
    public bool IsAlive => IsHere(Asker) && IsHere(Asked);

    public static bool IsHere(Avatar avatar) => avatar.Player.Avatar == avatar && avatar.Zone.Find(avatar.Id) == avatar && !avatar.IsDead;
}
