namespace Ardo.DevTools;

/// <summary>One button of the cheat window.</summary>
/// <param name="Label">What it says now.</param>
/// <param name="Run">Takes the values that were asked for.</param>
/// <param name="Titles">Of these values.</param>
public sealed record Cheat(Func<string> Label, Action<string[]>? Run, params string[] Titles)
{
    public Cheat(string label, Action<string[]>? run, params string[] titles)
        : this(() => label, run, titles)
    {
    }

    /// <summary>Further buttons, to be shown instead.</summary>
    public Func<IReadOnlyList<Cheat>>? List { get; init; }

    public Color Tint { get; init; } = Color.White;

    /// <summary>What it leads to.</summary>
    public Texture? Picture { get; init; }

    /// <summary>What it does is seen behind the window.</summary>
    public bool Closes { get; init; }
}
