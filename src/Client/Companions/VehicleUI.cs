namespace Ardo.Companions;

/// <summary>The tabs of the mounts' window, and what it opens with.</summary>
public static class VehicleUI
{
    public enum eMENU
    {
        _Begin,
        Info,
        Shop,
    }

    public readonly record struct VehicleParam(eMENU MainTab);
}
