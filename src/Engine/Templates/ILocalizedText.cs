namespace Ardo.Engine;

/// <summary>
/// Implemented by the game's component that shows a text in the player's language. Templates add it for a text id such as "#50003". The id must be in a public
/// field, so that it is copied with the component.
/// </summary>
public interface ILocalizedText
{
    int TextId { get; set; }
}
