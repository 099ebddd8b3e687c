using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Guilds;

/// <summary>Lets the player enter a bid for a territory in guild gold.</summary>
public sealed class TerritoryWarUI_BiddingPopup : UIBase2D, IUIParam<TerritoryWarUI_BiddingPopup.Param>
{
    const int AT_LEAST = 52000465;

    public Label m_lbZone = null!, m_lbInputCost = null!, m_lbMinimum = null!, m_lbAccumulateCost = null!, m_lbHasCost = null!;
    public Button m_btnLess = null!, m_btnMore = null!, m_btnOk = null!;

    Param m_param;

    /// <summary>The entered amount; 0 if the player hasn't entered any, or has deleted it.</summary>
    long m_lInputCost;

    /// <summary>The amount that is shown and sent while none is entered: that of the last bid, but at least the lowest valid one.</summary>
    long m_lDefaultCost;

    /// <param name="beacon">The territory to bid for.</param>
    /// <param name="lAccumulateCost">The guild's current bid, which is refunded when it bids again; 0 if none.</param>
    /// <param name="lHasCost">The guild's gold.</param>
    public readonly record struct Param(TerritoryInfoEx beacon, long lAccumulateCost, long lHasCost);

    /// <summary>The lowest valid bid, which must be higher than the guild's current one.</summary>
    long Least => Math.Max(m_param.beacon.territoryMeta.Min_bid_money, m_param.lAccumulateCost + 1);

    long Most => m_param.lHasCost + m_param.lAccumulateCost;

    long Bid => m_lInputCost > 0 ? m_lInputCost : m_lDefaultCost;

    public override eUI_TYPE GetUIType() => eUI_TYPE.TerritoryBiddingKeyPad;

    public void Set(Param param)
    {
        m_param = param;
        m_lbZone.Text = param.beacon.Name;
        (m_lbMinimum.Text, m_lbAccumulateCost.Text, m_lbHasCost.Text) = (UiFormat.Number(Least), UiFormat.Number(param.lAccumulateCost),
            UiFormat.Number(param.lHasCost));
        m_lDefaultCost = Math.Max(Least, Math.Min(GuildManager.Instance.territoryBid, Most));
        // Opening the key pad also resets the entered amount.
        OnClickPad();
    }

    void UpdateInputCost(long amount)
    {
        m_lInputCost = Math.Clamp(amount, 0, Most);
        if (m_lInputCost > 0) GuildManager.Instance.territoryBid = m_lInputCost;
        m_lbInputCost.Text = UiFormat.Number(Bid);
        StepButtons.Show(m_btnLess, m_btnMore, Bid, 0, Most);
        m_btnOk.DisabledReason = Bid >= Least && Bid <= Most ? "" : LocalizeText.Translation(AT_LEAST, UiFormat.Number(Least));
    }

    [Bound]
    void OnClickPad() => KeyPadNumber.Toggle(this, () => m_lInputCost, UpdateInputCost, Most, new(390, 0, 0));

    [Bound]
    void OnClickMore(int step) => UpdateInputCost(Bid + step);

    [Bound]
    void OnClickOk()
    {
        NetworkManager.Instance?.cq_territory_bid(m_param.beacon.zoneMeta.Meta_id, Bid);
        SelfClose();
    }
}
