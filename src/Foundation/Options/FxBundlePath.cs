namespace Ardo.Options;

/// <summary>Stores the path of an effect's asset bundle. During a change of zone, the bundles of effects on the player's character stay loaded.</summary>
public sealed class FxBundlePath : Component
{
    public string BundlePath { get; private set; } = "";

    public void SetBundlePath(string bundlePath) => BundlePath = bundlePath;
}
