namespace Ardo.Assets;

/// <summary>All bundles and their direct and indirect dependencies.</summary>
public sealed class RootManifest
{
    public List<string> AssetBundleManifest = [];
    public Dictionary<string, List<string>> Dependencies = [];

    public List<string> GetAllDependencies(string name) => Dependencies.GetValueOrDefault(name) ?? [];
}
