using System.Globalization;

namespace Ardo.Schema;

public sealed class RecordField
{
    internal RecordField(string description, int index)
    {
        string[] parts = description.Split(' ');
        Id = int.Parse(parts[0], CultureInfo.InvariantCulture);
        Name = parts[1];
        Type = new(parts[2]);
        IsRequired = parts.Contains("required");
        IsSecret = parts.Contains("secret");
        TextKey = parts.FirstOrDefault(p => p.StartsWith("text=", StringComparison.Ordinal))?[5..];
        Index = index;
    }

    /// <summary>Index of the field for <see cref="Record.GetField"/> and <see cref="Record.SetField"/>.</summary>
    public int Index { get; }

    public int Id { get; }

    public string Name { get; }

    public ValueType Type { get; }

    public bool IsRequired { get; }

    /// <summary>Whether the field holds a password, a token or a key, which logs must not show.</summary>
    public bool IsSecret { get; }

    /// <summary>Name of the field that holds the text ID from which this text is translated; null if the text isn't translated.</summary>
    public string? TextKey { get; }

    public override string ToString() => $"{Name} ({Id}, {Type})";
}
