namespace Ardo.Commerce;

/// <summary>Shows a single card.</summary>
public sealed class GachaResultOnceView : GachaResultView
{
    public GachaCard m_rewardItem = null!;

    protected override IReadOnlyList<GachaCard> Cards => [m_rewardItem];

    public void Set(int nItemMetaId, int nCount, int nPieces)
    {
        m_rewardItem.Set(nItemMetaId, nCount, nPieces);
        m_rewardItem.Node.Active = false;
    }

    /// <summary>Shows the content of a box at once, without an animation.</summary>
    public void SetRandom(GachaResultUI.RandomResult result)
    {
        m_rewardItem.Set(result);
        m_rewardItem.Node.Active = true;
    }
}
