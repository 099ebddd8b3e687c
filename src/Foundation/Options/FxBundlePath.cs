namespace Ardo.Options;

/// <summary>Stores the asset bundle of an effect, so that the bundle stays loaded.</summary>
public sealed class FxBundlePath : Component
{
    public string BundlePath { get; private set; } = "";

    public void SetBundlePath(string bundlePath) => BundlePath = bundlePath;
}
