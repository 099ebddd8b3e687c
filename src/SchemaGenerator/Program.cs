using Ardo.SchemaGenerator;

if (args.Length != 2)
{
    Console.Error.WriteLine("usage: SchemaGenerator FOLDER_OF_DEFINITIONS FOLDER_OF_SOURCES");
    return 2;
}

try
{
    List<Definition> definitions = [.. Directory.GetFiles(args[0], "*.thrift").Order(StringComparer.Ordinal).Select(Parser.Read)];
    Directory.CreateDirectory(args[1]);
    foreach (string stale in Directory.GetFiles(args[1], "*.cs"))
        File.Delete(stale);
    Schema schema = new(definitions);
    foreach (Definition definition in definitions)
        File.WriteAllText(Path.Combine(args[1], definition.Name + ".cs"), new RecordWriter(schema, definition).Write());
    File.WriteAllText(Path.Combine(args[1], "Registry.cs"), RegistryWriter.Write(schema));
    return 0;
}
catch (SchemaException e)
{
    // The message has the format "file(line): error ...", so the build shows it as an error at that place.
    Console.Error.WriteLine(e.Message);
    return 1;
}
