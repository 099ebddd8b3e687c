namespace Ardo.Commerce;

/// <summary>A single card.</summary>
public sealed class GachaResultOnceView : GachaResultView
{
    public GachaCard m_rewardItem = null!;

    protected override IReadOnlyList<GachaCard> Cards => [m_rewardItem];

    public void Set(int nItemMetaId, int nCount, int nPieces)
    {
        m_rewardItem.Set(nItemMetaId, nCount, nPieces);
        m_rewardItem.Node.Active = false;
    }

    /// <summary>What lay in a box is there at once.</summary>
    public void SetRandom(GachaResultUI.RandomResult result)
    {
        m_rewardItem.Set(result);
        m_rewardItem.Node.Active = true;
    }
}
