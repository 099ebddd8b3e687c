namespace Ardo.Realm.Bots;

/// <summary>The behaviour of a bot, for example fighting, racing or hiding.</summary>
public interface IBotAI
{
    /// <summary>Performs the next action and returns the time until the next call.</summary>
    TimeSpan Think(Bot bot);
}
