namespace Ardo.Options;

/// <summary>
/// Names the preference in which an option is saved, its default value and its valid range. The default also replaces a saved value that is out of range.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PreferenceAttribute(string key, int fallback, int least = 0, int most = 1) : Attribute
{
    public string Key => key;

    public int Fallback => fallback;

    public bool Allows(int value) => value >= least && value <= most;

    /// <summary>Whether the preference stores the opposite of the option: 1 for false and 0 for true.</summary>
    public bool Inverse { get; init; }
}
