namespace Ardo.Engine;

/// <summary>Reads text resources that are embedded in the engine's assembly.</summary>
static class EmbeddedResource
{
    public static string Text(string name)
    {
        using Stream stream = typeof(EmbeddedResource).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException(name);
        using StreamReader reader = new(stream);
        return reader.ReadToEnd();
    }
}
