namespace Ardo.Commerce;

/// <summary>What the popup of an offer opens with.</summary>
public static class StorePackagePopupUI
{
    /// <param name="nProductMetaId">The package; 0 shows the banner alone.</param>
    public sealed record Param(int nProductMetaId, string banner);
}
