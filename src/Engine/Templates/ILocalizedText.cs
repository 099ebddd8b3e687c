namespace Ardo.Engine;

/// <summary>
/// The game's component that shows the text of an id in the player's language; templates add it for
/// "#50003". The id is kept in a public field, so that copies have it.
/// </summary>
public interface ILocalizedText
{
    int TextId { get; set; }
}
