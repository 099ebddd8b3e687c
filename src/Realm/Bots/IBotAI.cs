namespace Ardo.Realm.Bots;

/// <summary>What one of the realm's own people does with his body: fight, race, hide.</summary>
public interface IBotAI
{
    /// <summary>Does the next thing, and says how long it takes until he thinks again.</summary>
    TimeSpan Think(Bot bot);
}
