namespace Ardo.Progression;

/// <summary>Knows whether some content of the game is open for the player.</summary>
public abstract class ContentsOpenCheck : Component
{
    public bool Open { get; protected set; } = true;
}
