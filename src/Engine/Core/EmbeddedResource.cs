namespace Ardo.Engine;

/// <summary>Small texts that are part of the engine itself.</summary>
static class EmbeddedResource
{
    public static string Text(string name)
    {
        using Stream stream = typeof(EmbeddedResource).Assembly.GetManifestResourceStream(name) ?? throw new FileNotFoundException(name);
        using StreamReader reader = new(stream);
        return reader.ReadToEnd();
    }
}
