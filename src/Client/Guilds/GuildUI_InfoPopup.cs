using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Shows the benefits of each guild level and the player's own membership, with a button to leave the guild.</summary>
public sealed class GuildUI_InfoPopup : UIBase2D, IUIParam<UIEmptyParam>
{
    const int LEVEL = 52000210, GIFTS = 57202, PEOPLE = 57203, PLACES = 57204, HANDED_OUT = 57205, WARS = 52000225, SINCE = 52000222, LEAVE = 23218,
        SURE = 23219, SURE_LAST = 52000328;

    public UIToggleGroup m_tab = null!;

    /// <summary>The pages for the guild levels, for the player's membership and for leaving the guild.</summary>
    public Widget m_level = null!, m_mine = null!, m_leave = null!;

    public Label m_lbGLTitle = null!, m_lbGLCountDonation = null!, m_lbGLCountMember = null!, m_lbGLCountStorage = null!, m_lbGLCountReward = null!,
        m_lbGLCountBattleSlot = null!;

    /// <summary>How much each value increases over the previous level, in the order in which the window shows them.</summary>
    public List<Label> m_lbGLMore = [];

    /// <summary>Visible for levels that the guild hasn't reached.</summary>
    public Sprite m_objGLLock = null!;
    public Button m_btnGLPrev = null!, m_btnGLNext = null!;
    public RowPool<GuildUnlock> m_gridGLUnlock = null!;
    public Label m_lbMIJoinDate = null!, m_lbMIGrade = null!, m_lbMIDonation = null!, m_lbMITotalDonation = null!, m_lbMITotalPoint = null!;

    int m_currentLevel;

    static List<GuildLevelInfo> Levels => GuildLookups.GuildMetaData?.Level_infos ?? [];

    public override eUI_TYPE GetUIType() => eUI_TYPE.GuildInfoPopup;

    public override void Initialize() => m_tab.SetPages(m_level, m_mine, m_leave);

    public void Set(UIEmptyParam param)
    {
        m_tab.Check(0);
        m_currentLevel = GuildManager.Instance.GuildInfo?.Level ?? 1;
        SetGuildLevel();
        SetMyInfo();
    }

    void SetGuildLevel()
    {
        m_btnGLPrev.Active = m_currentLevel > 1;
        m_btnGLNext.Active = m_currentLevel < Levels.Count;
        if (GuildManager.GetMetaLevelInfo(m_currentLevel) is not { } level) return;
        m_objGLLock.Active = m_currentLevel > (GuildManager.Instance.GuildInfo?.Level ?? 1);
        m_lbGLTitle.Text = LocalizeText.Translation(LEVEL, m_currentLevel);
        m_lbGLCountDonation.Text = LocalizeText.Translation(GIFTS, level.Donation_count);
        m_lbGLCountMember.Text = LocalizeText.Translation(PEOPLE, level.Max_member);
        m_lbGLCountStorage.Text = LocalizeText.Translation(PLACES, level.Guild_storage);
        m_lbGLCountReward.Text = LocalizeText.Translation(HANDED_OUT, level.Reward_count);
        m_lbGLCountBattleSlot.Text = LocalizeText.Translation(WARS, level.Battleslot_count);
        GuildLevelInfo before = GuildManager.GetMetaLevelInfo(m_currentLevel - 1) ?? level;
        foreach ((Label label, int more) in m_lbGLMore.Zip(NumbersOf(level).Zip(NumbersOf(before), (now, old) => now - old)))
            label.Text = more > 0 ? $"+{more}" : "";
        m_gridGLUnlock.Fill((GuildLookups.GuildMetaData?.Unlocks ?? []).Where(unlock => unlock.Level == m_currentLevel));
    }

    static int[] NumbersOf(GuildLevelInfo level) =>
        [level.Max_member, level.Donation_count, level.Guild_storage, level.Reward_count, level.Battleslot_count];

    void SetMyInfo()
    {
        if (GuildManager.GetMyMemberInfo(GuildManager.Instance.GuildInfo) is not { } self) return;
        m_lbMIJoinDate.Text = LocalizeText.Translation(SINCE, UiFormat.Date(UiFormat.Local(self.Join_date)));
        m_lbMIGrade.Text = GuildManager.GetGuildGradeName(self.Grade);
        m_lbMIDonation.Text = UiFormat.Number(self.This_week_contribution);
        m_lbMITotalDonation.Text = UiFormat.Number(self.Contribution);
        m_lbMITotalPoint.Text = UiFormat.Number(GameDataFunc.GetMoneyValue(money_meta.money_type_e.guild_point));
    }

    [Bound]
    void OnClickLevel(int step)
    {
        m_currentLevel = Math.Clamp(m_currentLevel + step, 1, Math.Max(1, Levels.Count));
        SetGuildLevel();
    }

    [Bound]
    void OnClickGoOut() => AskToLeave(GuildManager.Instance.GuildInfo?.Is_last_player == true);

    /// <summary>
    /// Asks for confirmation before the player leaves the guild or, as its last member, disbands it. The request matches the question that was shown, even if
    /// other members have left since then.
    /// </summary>
    internal static void AskToLeave(bool isLast) => MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(LEAVE),
        LocalizeText.Translation(isLast ? SURE_LAST : SURE), () =>
    {
        UIManager.Instance?.Close(eUI_TYPE.GuildInfoPopup);
        if (isLast) NetworkManager.Instance?.cq_guild_disband();
        else NetworkManager.Instance?.cq_guild_leave();
    });
}
