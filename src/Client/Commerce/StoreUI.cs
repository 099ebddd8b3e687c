namespace Ardo.Commerce;

/// <summary>What the shop's window is opened with.</summary>
public static partial class StoreUI
{
    /// <param name="nIndex">The tab.</param>
    /// <param name="nStoreMetaId">The offer to show on it.</param>
    public readonly record struct StoreParam(int nIndex, int nStoreMetaId);
}
