namespace Ardo.DevTools;

/// <summary>A button of the cheat window.</summary>
/// <param name="Label">Returns the button's current text.</param>
/// <param name="Run">Runs the cheat with the values that the developer entered; null if the button does nothing or opens a list.</param>
/// <param name="Titles">Titles of the values to enter; without titles the cheat runs at once.</param>
public sealed record Cheat(Func<string> Label, Action<string[]>? Run, params string[] Titles)
{
    public Cheat(string label, Action<string[]>? run, params string[] titles)
        : this(() => label, run, titles)
    {
    }

    /// <summary>Returns the buttons that replace the current buttons when this button is pressed; null if it opens no list.</summary>
    public Func<IReadOnlyList<Cheat>>? List { get; init; }

    public Color Tint { get; init; } = Color.White;

    /// <summary>Picture shown on the button, such as a bookmark's preview.</summary>
    public Texture? Picture { get; init; }

    /// <summary>Whether the cheat window closes after the cheat has run, so that the developer sees the result.</summary>
    public bool Closes { get; init; }
}
