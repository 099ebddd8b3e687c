using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;
using money_meta;

namespace Ardo.Guilds;

/// <summary>Donates gold to the player's guild, a limited number of times a day, and shows the rewards before and after.</summary>
public sealed class GuildDonation : UIBase2D, IUIParam<UIEmptyParam>
{
    const int TODAY = 57024, GIVE = 57002, ANEW = 57440, ANEW_FOR = 57442, LEFT = 900954615, ENOUGH = 52000350;

    public SetCountUI m_count = null!;
    public Label m_lbTitle = null!, m_lbMyValue = null!, m_lbGuildValue = null!, m_lbReawrdExp = null!, m_lbRewardPoint = null!, m_lbRewardDonation = null!;

    /// <summary>The button to donate, and the button to reset the daily limit, which is shown instead once the limit is reached.</summary>
    public Button m_btnDonation = null!, m_btnReset = null!;
    public Label m_lbDonationBtnName = null!, m_lbResetCountBtnName = null!, m_lbResetPrice = null!;

    /// <summary>The price of resetting the daily limit; hidden when no reset is left.</summary>
    public Node m_objResetPrice = null!;

    /// <summary>Shown instead of the price when no reset is left.</summary>
    public Node m_objResetImpossible = null!;

    public GuildDonationReward m_uiReward = null!;

    GuildMemberInfo? m_memberInfo;

    /// <summary>Number of donations in the last request; the response doesn't contain it.</summary>
    int m_nGiven = 1;
    PressDebounce m_press;

    static GuildManager Guilds => GuildManager.Instance;

    static guild_meta.GuildDonation? Row => GuildLookups.GuildMetaData?.Donations?.Find(row => row.Donate_type == money_type_e.gold);

    static int Most => GuildManager.GetMetaLevelInfo(Guilds.GuildInfo?.Level ?? 1)?.Donation_count ?? 0;

    /// <summary>Number of donations that are left today.</summary>
    int Left => Math.Max(0, Most - (m_memberInfo?.Donation_count ?? 0));

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildDonation;

    public override void Initialize()
    {
        On(m_count.Changed, UpdateValues);
        On<Message.GuildDonationCountRefresh>(UpdateInfos);
        On<Message.GuildDonationResult>(() =>
        {
            UpdateInfos();
            m_count.SetCount(1);
            if (Row is { } row) m_uiReward.ShowReSult(m_nGiven * row.Reward_guild_exp, m_nGiven * row.Reward_pc_point, m_nGiven * row.Reward_pc_contribution);
        });
        On<Message.MenuRefreshAsset>(UpdateInfos);
    }

    public void Set(UIEmptyParam param)
    {
        m_uiReward.Node.Active = false;
        UpdateInfos();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // The daily limit may be reset while the window is open.
        On<Message.GuildInfoUpdate>(UpdateInfos);
    }

    /// <summary>Updates the values but keeps the number that the player has selected.</summary>
    void UpdateInfos()
    {
        m_memberInfo = GuildManager.GetMyMemberInfo(Guilds.GuildInfo);
        string error = Guilds.GuildInfo is not { } guild ? "Error!! invalid guild info "
            : m_memberInfo is null ? "Error!! invalid guild member info "
            : Row is null ? $"Error!! donation info is null >> {money_type_e.gold}"
            : GuildManager.GetMetaLevelInfo(guild.Level) is null ? $"Error!! invalid guild level >> {guild.Level}"
            : "";
        if (error.Length > 0 || m_memberInfo is not { } self || Row is not { } row)
        {
            InGameNoticeUI.ShowFeedbackMessage(error);
            SelfClose();
            return;
        }
        m_lbTitle.Text = LocalizeText.Translation(TODAY, self.Donation_count, Most);
        m_lbMyValue.Text = UiFormat.Number(GameDataFunc.GetMoneyValue(money_type_e.gold));
        m_lbGuildValue.Text = UiFormat.Number(Guilds.GetGuildMoneyGold());
        m_btnDonation.Active = Left > 0;
        m_btnReset.Active = Left == 0;
        int resets = row.Reset_limit - self.Donation_reset_count;
        m_btnReset.DisabledReason = resets > 0 ? GameDataFunc.GetShortagePriceMsg(money_type_e.diamond, row.Cost_reset) : LocalizeText.Translation(ENOUGH);
        m_objResetPrice.Active = resets > 0;
        m_objResetImpossible.Active = resets <= 0;
        m_lbResetPrice.Text = UiFormat.Number(row.Cost_reset);
        m_lbResetCountBtnName.Text = LocalizeText.Translation(LEFT, Math.Max(0, resets), row.Reset_limit);
        m_count.SetMaxCount((int)Math.Clamp(GameDataFunc.GetMoneyValue(money_type_e.gold) / Math.Max(1, row.Donate_unit_amount), 1, Math.Max(1, Left)));
    }

    void UpdateValues()
    {
        if (Row is not { } row) return;
        int units = m_count.GetNowCount();
        m_lbReawrdExp.Text = UiFormat.Number(units * row.Reward_guild_exp);
        m_lbRewardPoint.Text = UiFormat.Number(units * row.Reward_pc_point);
        m_lbRewardDonation.Text = UiFormat.Number(units * row.Reward_pc_contribution);
        m_lbDonationBtnName.Text = LocalizeText.Translation(GIVE, UiFormat.Number(units * row.Donate_unit_amount));
    }

    [Bound]
    void OnClickDonation()
    {
        if (!m_press.Take() || Row is not { } row
            || !InventoryManager.CheckPriceAndShowMessage(money_type_e.gold, (long)m_count.GetNowCount() * row.Donate_unit_amount)) return;
        m_nGiven = m_count.GetNowCount();
        NetworkManager.Instance?.cq_guild_donation(money_type_e.gold, m_nGiven);
    }

    /// <summary>After a confirmation, pays diamonds to reset the daily limit.</summary>
    [Bound]
    void OnClickReset()
    {
        if (Row is not { } row || !InventoryManager.CheckPriceAndShowMessage(money_type_e.diamond, row.Cost_reset)) return;
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(ANEW), LocalizeText.Translation(ANEW_FOR),
            () => NetworkManager.Instance?.cq_guild_refresh_donation_count())
        {
            text1 = UiFormat.Number(row.Cost_reset), moneyType = money_type_e.diamond,
        });
    }
}
