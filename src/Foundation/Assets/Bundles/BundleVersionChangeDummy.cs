namespace Ardo.Assets;

/// <summary>Changes the bundle of its template when the number in the template changes, so that a new bundle version can be tried out.</summary>
public sealed class BundleVersionChangeDummy : Component
{
    public int m_dummyData;

    protected override void Start() => Debug.Log(nameof(BundleVersionChangeDummy));
}
