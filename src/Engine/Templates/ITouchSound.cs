namespace Ardo.Engine;

/// <summary>
/// The game's component that lets a touch be heard; templates add it to buttons and toggles for
/// "sound=Tab". The kind is kept in a public field, so that copies have it.
/// </summary>
public interface ITouchSound
{
    string Kind { get; set; }
}
