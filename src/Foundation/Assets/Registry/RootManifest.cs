namespace Ardo.Assets;

/// <summary>Which bundles there are, and all those that each of them needs.</summary>
public sealed class RootManifest
{
    public List<string> AssetBundleManifest = [];
    public Dictionary<string, List<string>> Dependencies = [];

    public List<string> GetAllDependencies(string name) => Dependencies.GetValueOrDefault(name) ?? [];
}
