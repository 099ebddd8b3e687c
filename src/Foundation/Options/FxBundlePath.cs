namespace Ardo.Options;

/// <summary>Remembers which bundle an effect came from, so that it stays loaded.</summary>
public sealed class FxBundlePath : Component
{
    public string BundlePath { get; private set; } = "";

    public void SetBundlePath(string bundlePath) => BundlePath = bundlePath;
}
