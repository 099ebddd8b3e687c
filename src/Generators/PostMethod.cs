namespace Ardo.Generators;

/// <summary>A generated method that creates a message's record and posts it.</summary>
public sealed class PostMethod(string name, List<Variable> given, string values)
{
    public string Name => name;

    public List<Variable> Given => given;

    /// <summary>The constructor arguments of the record, as C# expressions of the method's parameters.</summary>
    public string Values => values;
}
