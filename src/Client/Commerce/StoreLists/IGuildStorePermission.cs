namespace Ardo.Commerce;

/// <summary>Who may buy what lies on the shelves of the player's guild.</summary>
public interface IGuildStorePermission : IFeatureService
{
    /// <summary>Some goods only the guild's master buys.</summary>
    bool IsMaster { get; }

    /// <summary>False, and the player is told, while he is too new there.</summary>
    bool MayBuy();
}
