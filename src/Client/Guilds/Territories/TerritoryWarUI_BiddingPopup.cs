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
    long m_lInputCost;

    /// <param name="beacon">The territory to bid for.</param>
    /// <param name="lAccumulateCost">The guild's current bid, which is refunded when it bids again; 0 if none.</param>
    /// <param name="lHasCost">The guild's gold.</param>
    public readonly record struct Param(TerritoryInfoEx beacon, long lAccumulateCost, long lHasCost);

    /// <summary>The lowest valid bid, which must be higher than the guild's current one.</summary>
    long Least => Math.Max(m_param.beacon.territoryMeta.Min_bid_money, m_param.lAccumulateCost + 1);

    long Most => m_param.lHasCost + m_param.lAccumulateCost;

    public override eUI_TYPE GetUIType() => eUI_TYPE.TerritoryBiddingKeyPad;

    public void Set(Param param)
    {
        m_param = param;
        m_lbZone.Text = param.beacon.Name;
        (m_lbMinimum.Text, m_lbAccumulateCost.Text, m_lbHasCost.Text) = (UiFormat.Number(Least), UiFormat.Number(param.lAccumulateCost),
            UiFormat.Number(param.lHasCost));
        UpdateInputCost(Least);
    }

    void UpdateInputCost(long amount)
    {
        m_lInputCost = Math.Clamp(amount, 0, Most);
        m_lbInputCost.Text = UiFormat.Number(m_lInputCost);
        StepButtons.Show(m_btnLess, m_btnMore, m_lInputCost, 0, Most);
        m_btnOk.DisabledReason = m_lInputCost >= Least ? "" : LocalizeText.Translation(AT_LEAST, UiFormat.Number(Least));
    }

    [Bound]
    void OnClickPad() => KeyPadNumber.Toggle(this, nameof(m_lInputCost), () => m_lInputCost, UpdateInputCost, Most, new(390, 0, 0));

    [Bound]
    void OnClickMore(int step) => UpdateInputCost(m_lInputCost + step);

    [Bound]
    void OnClickOk()
    {
        NetworkManager.Instance?.cq_territory_bid(m_param.beacon.zoneMeta.Meta_id, m_lInputCost);
        SelfClose();
    }
}
