namespace Ardo.Assets;

/// <summary>For testing updates: changing the number in a template changes the template's bundle.</summary>
public sealed class BundleVersionChangeDummy : Component
{
    public int m_dummyData;

    protected override void Start() => Debug.Log(nameof(BundleVersionChangeDummy));
}
