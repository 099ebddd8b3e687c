namespace Ardo.Options;

/// <summary>Names the preference that keeps an option between runs, and what counts without one or instead of a value that nobody can choose.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PreferenceAttribute(string key, int fallback, int least = 0, int most = 1) : Attribute
{
    public string Key => key;

    public int Fallback => fallback;

    public bool Allows(int value) => value >= least && value <= most;

    /// <summary>A switch whose preference holds its opposite.</summary>
    public bool Inverse { get; init; }
}
