namespace Ardo.Realm.Smelting;

/// <summary>What a character has gained beside all that it learned, and not yet put away.</summary>
public sealed class Calm
{
    public double Amount { get; set; }
}
