using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define_guild;
using money_meta;

namespace Ardo.Guilds;

/// <summary>Gives gold to the guild, a few times a day, and says what that is worth, before and after.</summary>
public sealed class GuildDonation : UIBase2D, IUIParam<UIEmptyParam>
{
    const int TODAY = 57024, GIVE = 57002, ANEW = 57440, ANEW_FOR = 57442, LEFT = 900954615, ENOUGH = 52000350;

    public SetCountUI m_count = null!;
    public Label m_lbTitle = null!, m_lbMyValue = null!, m_lbGuildValue = null!, m_lbReawrdExp = null!, m_lbRewardPoint = null!, m_lbRewardDonation = null!;

    /// <summary>Giving; in its place the way to give anew once it is done for today.</summary>
    public Button m_btnDonation = null!, m_btnReset = null!;
    public Label m_lbDonationBtnName = null!, m_lbResetCountBtnName = null!;

    public GuildDonationReward m_uiReward = null!;

    GuildMemberInfo? m_memberInfo;

    /// <summary>How often the player has given at once; the answer doesn't say it.</summary>
    int m_nGiven = 1;
    PressDebounce m_press;

    static GuildManager Guilds => GuildManager.Instance;

    static guild_meta.GuildDonation? Row => GuildLookups.GuildMetaData?.Donations?.Find(row => row.Donate_type == money_type_e.gold);

    static int Most => GuildManager.GetMetaLevelInfo(Guilds.GuildInfo?.Level ?? 1)?.Donation_count ?? 0;

    /// <summary>How often the player may still give today.</summary>
    int Left => Math.Max(0, Most - (m_memberInfo?.Donation_count ?? 0));

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildDonation;

    public override void Initialize()
    {
        On(m_count.Changed, UpdateValues);
        On<Message.GuildDonationCountRefresh>(UpdateInfos);
        On<Message.GuildDonationResult>(() =>
        {
            UpdateInfos();
            if (Row is { } row) m_uiReward.ShowReSult(m_nGiven * row.Reward_guild_exp, m_nGiven * row.Reward_pc_point, m_nGiven * row.Reward_pc_contribution);
        });
        On<Message.MenuRefreshAsset>(Renew);
    }

    public void Set(UIEmptyParam param)
    {
        m_uiReward.Node.Active = false;
        UpdateInfos();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        // Another day begins, and the player may give again.
        On<Message.GuildInfoUpdate>(Renew);
    }

    /// <summary>Gold and gifts come and go while the player chooses.</summary>
    void Renew()
    {
        int units = m_count.GetNowCount();
        UpdateInfos();
        m_count.SetCount(units);
    }

    void UpdateInfos()
    {
        m_memberInfo = GuildManager.GetMyMemberInfo(Guilds.GuildInfo);
        if (m_memberInfo is not { } self || Row is not { } row)
        {
            SelfClose();
            return;
        }
        m_lbTitle.Text = LocalizeText.Translation(TODAY, self.Donation_count, Most);
        m_lbMyValue.Text = UiFormat.Number(GameDataFunc.GetMoneyValue(money_type_e.gold));
        m_lbGuildValue.Text = UiFormat.Number(Guilds.GetGuildMoneyGold());
        m_btnDonation.Active = Left > 0;
        m_btnReset.Active = Left == 0;
        int resets = row.Reset_limit - self.Donation_reset_count;
        m_btnReset.DisabledReason = resets > 0 ? "" : LocalizeText.Translation(ENOUGH);
        m_lbResetCountBtnName.Text = LocalizeText.Translation(LEFT, Math.Max(0, resets), row.Reset_limit);
        m_count.Initialzie((int)Math.Clamp(GameDataFunc.GetMoneyValue(money_type_e.gold) / Math.Max(1, row.Donate_unit_amount), 1, Math.Max(1, Left)));
        UpdateValues();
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

    /// <summary>The price is the one that the table names.</summary>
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
