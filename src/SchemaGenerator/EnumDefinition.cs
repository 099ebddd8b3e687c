namespace Ardo.SchemaGenerator;

/// <summary>An enumeration with its names in the order of the file.</summary>
public sealed record EnumDefinition(string Namespace, string Name, List<(string Name, int Value)> Values)
{
    public string FullName => Namespace + "." + Name;
}
