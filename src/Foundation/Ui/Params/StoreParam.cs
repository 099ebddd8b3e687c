namespace Ardo.Ui;

/// <summary>What the store opens with.</summary>
/// <param name="nIndex">The tab.</param>
/// <param name="nStoreMetaId">The store to show on it; it goes before the tab.</param>
public readonly record struct StoreParam(int nIndex, int nStoreMetaId);
