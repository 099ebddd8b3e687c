namespace Ardo.Realm.Bots;

/// <summary>How well somebody plays. A third of the neighbours are of each kind.</summary>
public enum BotDifficulty
{
    Sleepy,
    Middling,
    Good,
}
