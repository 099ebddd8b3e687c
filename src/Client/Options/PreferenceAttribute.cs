namespace Ardo.Options;

/// <summary>Names the preference that keeps an option between runs, and what counts without one.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PreferenceAttribute(string key, int fallback) : Attribute
{
    public string Key => key;

    public int Fallback => fallback;

    /// <summary>A switch whose preference holds its opposite.</summary>
    public bool Inverse { get; init; }
}
