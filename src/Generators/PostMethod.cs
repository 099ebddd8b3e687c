namespace Ardo.Generators;

/// <summary>An operation that builds a message's record and posts it.</summary>
public sealed class PostMethod(string name, List<Variable> given, string values)
{
    public string Name => name;

    public List<Variable> Given => given;

    /// <summary>The record's field values, worked out from what is given.</summary>
    public string Values => values;
}
