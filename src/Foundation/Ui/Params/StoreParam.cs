namespace Ardo.Ui;

/// <summary>Opens the store.</summary>
/// <param name="nIndex">The tab to open.</param>
/// <param name="nStoreMetaId">The store page to open; takes precedence over the tab.</param>
public readonly record struct StoreParam(int nIndex, int nStoreMetaId);
