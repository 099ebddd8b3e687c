namespace Ardo.Generators;

/// <summary>A field of a record or a parameter of a posting method.</summary>
public sealed class Variable(string type, string name, string? source)
{
    public string Type => type;

    public string Name => name;

    public string? Source => source;
}
