namespace Ardo.SchemaGenerator;

/// <summary>A definition that cannot be read or resolved; the message names file and line.</summary>
public sealed class SchemaException(string file, int line, string problem) : Exception($"{file}({line}): error SCHEMA: {problem}");
