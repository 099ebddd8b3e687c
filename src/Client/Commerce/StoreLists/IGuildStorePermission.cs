namespace Ardo.Commerce;

/// <summary>Tells whether the player may buy products of the guild's shop.</summary>
public interface IGuildStorePermission : IFeatureService
{
    /// <summary>Whether the player is the guild's master. Some products are only for him.</summary>
    bool IsMaster { get; }

    /// <summary>Returns whether the player has been in the guild for long enough. If not, he gets a message.</summary>
    bool MayBuy();
}
