namespace Ardo.Realm.Social;

/// <summary>The letters of a character, the oldest first.</summary>
public sealed class LetterBox
{
    public List<Letter> Letters { get; set; } = [];
}
