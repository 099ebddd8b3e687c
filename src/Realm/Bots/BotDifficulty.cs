namespace Ardo.Realm.Bots;

/// <summary>How well a bot plays. Each value applies to a third of the bots.</summary>
public enum BotDifficulty
{
    Sleepy,
    Middling,
    Good,
}
