namespace Ardo.Assets;

/// <summary>All bundles and their direct and indirect dependencies.</summary>
public sealed class RootManifest
{
    public List<string> AssetBundleManifest = [];
    public Dictionary<string, List<string>> Dependencies = [];

    /// <summary>Bundles that exist in several languages, with the language as second part of the name, such as "voices.english.ardo".</summary>
    public List<string> AssetBundlesWithVariant = [];

    public List<string> GetAllDependencies(string name) => Dependencies.GetValueOrDefault(name) ?? [];
}
