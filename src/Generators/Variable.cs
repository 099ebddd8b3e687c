namespace Ardo.Generators;

/// <summary>A typed name: a record's field, or what a poster is given for one.</summary>
public sealed class Variable(string type, string name, string? source)
{
    public string Type => type;

    public string Name => name;

    public string? Source => source;
}
