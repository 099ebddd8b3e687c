namespace Ardo.Engine;

/// <summary>
/// Implemented by the game's component that plays a sound when the player touches a control. Templates add it for "sound=Tab". Kind must be stored in a public
/// field, so that it is copied with the component.
/// </summary>
public interface ITouchSound
{
    string Kind { get; set; }
}
