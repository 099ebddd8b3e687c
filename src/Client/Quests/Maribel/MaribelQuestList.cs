using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using money_meta;
using questgroup_meta;
using quest_meta;
using result_code;
using reward_meta;
using ardo_define;

namespace Ardo.Quests;

/// <summary>Lists Maribel's event quests with their rewards, and sells access to the additional premium rewards.</summary>
public sealed class MaribelQuestList : Component
{
    const int DAY_OF_EVENT = 78831, OVER = 78832, OPEN_TITLE = 78833, OPEN_TEXT = 78834, OPEN_BRINGS = 78863, AGAIN_TITLE = 78836, AGAIN_TEXT = 78837,
        AGAIN_WARNING = 78864, AGAIN_LEVEL = 900977602, AGAIN_SOON = 900974990;

    /// <summary>Minimum number of seconds between two requests to start the event quests again.</summary>
    const float AGAIN_AFTER = 10;

    public RowPool<EventQuestUI.QuestInfo> m_list = null!;
    public Label m_lbDays = null!, m_lbPrice = null!;
    public Button m_btnPremium = null!, m_btnRenew = null!, m_btnAll = null!;

    /// <summary>Shown instead of the price once the premium rewards are bought.</summary>
    public Node m_objOpened = null!;

    /// <summary>Real time of the last request to start the event quests again.</summary>
    double m_renewed = double.NegativeInfinity;

    static Quest Book => DataManager.Instance.Access<Quest>();

    static QuestHandler Handler => QuestManager.Instance.GetQuestHandler;

    static int Price => ConfigManager.Instance.config.maribelquest_quality_price;

    static questgroup_data? Group => MetaTable.Instance.Get<questgroup_data>(Handler.GetMaribelGroupID());

    /// <summary>Quests whose normal reward can be taken.</summary>
    static List<int> Waiting => [.. (Group?.Quests ?? []).Select(entry => entry.Quest_meta_id).Where(QuestManager.IsReward)];

    /// <summary>Quests whose premium reward can be taken.</summary>
    static List<int> GreaterWaiting => Book.MaribelPremiumOpen ? [.. Book.GetPremiumRewardableQuests().Where(QuestManager.IsComplete)] : [];

    public void Show(EventQuestUI.eUIType type)
    {
        m_list.Fill(Chains(type));
        int day = Handler.GetDays();
        m_lbDays.Text = day <= QuestHandler.DAYS ? LocalizeText.Translation(DAY_OF_EVENT, Math.Max(1, day), QuestHandler.DAYS) : LocalizeText.Translation(OVER);
        m_objOpened.Active = Book.MaribelPremiumOpen;
        m_btnPremium.Active = !Book.MaribelPremiumOpen && Price > 0;
        m_lbPrice.Text = UiFormat.Number(Price);
        m_btnAll.Active = Waiting.Count + GreaterWaiting.Count > 0;
        // Only players above the group's maximum level can start the event quests again, and not on the first day.
        m_btnRenew.DisabledReason = DataManager.Instance.Player?.Level <= Group?.Max_level ? LocalizeText.Translation(AGAIN_LEVEL, Group.Max_level + 1)
            : Handler.GetDays() <= 1 ? LocalizeText.Translation((int)ResultCode_e.QUEST_REFRESH_FAIL) : "";
    }

    static List<EventQuestUI.QuestInfo> Chains(EventQuestUI.eUIType type)
    {
        List<EventQuestUI.QuestInfo> chains = [];
        // Quests that reward the completion of the others belong to no day, and stand at the end.
        quest_data[] quests = [.. (Group?.Quests ?? []).Select(entry => (entry.Day, Row: MetaTable.Instance.Get<quest_data>(entry.Quest_meta_id)))
            .Where(entry => entry.Row is { } row && row.Milestone.IsReached() && (entry.Day > 0 || row.Objective_type1 == QuestCategory_e.MaribelPoint))
            .OrderBy(entry => entry.Row!.Objective_type1 == QuestCategory_e.MaribelPoint).Select(entry => entry.Row!)];
        foreach (quest_data first in quests.Where(row => !quests.Any(other => other.Quest_meta_next == row.Meta_id)))
        {
            List<int> linked = [];
            for (quest_data? row = first; row is not null && !linked.Contains(row.Meta_id); row = MetaTable.Instance.Get<quest_data>(row.Quest_meta_next))
                linked.Add(row.Meta_id);
            chains.Add(new(chains.Count, first, QuestManager.Instance.GetQuestListData(first.Meta_id), type, linked));
        }
        return chains;
    }

    [Bound]
    void OnClose()
    {
        if (Node.GetAbove<UIBase2D>() is { } window) UIManager.Instance?.Close(window.GetUIType());
    }

    /// <summary>Asks whether to buy the premium rewards, and shows what they bring for all quests together.</summary>
    [Bound]
    void OnClickPremium()
    {
        (Texture? Picture, string Count)[] rewards = [.. (Group?.Quests ?? [])
            .SelectMany(entry => RewardItem.RewardTypeData.Of(MetaTable.Instance.Get<quest_data>(entry.Quest_meta_id)?.Reward_meta_id_quality ?? 0))
            .Select(reward => reward.m_rewardTypeValue).OfType<reward_type_value>().GroupBy(RewardItem.GetIconPath)
            .Select(kind => (ItemManager.GetIconTexture(kind.Key),
                UiFormat.Number(kind.Sum(reward => reward.Type == RewardType_e.item_meta_id ? reward.Count : reward.Value))))
            .Where(reward => reward.Item1 is not null)];
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(OPEN_TITLE), LocalizeText.Translation(OPEN_TEXT),
            static () => NetworkManager.Instance?.cq_maribel_quality_open())
        {
            ePopUpType = MsgBoxUI.ePOPUP_TYPE.PremiumRewardOpen, texItemImgName = [.. rewards.Select(reward => reward.Picture!)],
            text3 = rewards.ElementAtOrDefault(0).Count ?? "", text4 = rewards.ElementAtOrDefault(1).Count ?? "",
            text5 = LocalizeText.Translation(OPEN_BRINGS),
            text1 = UiFormat.Number(Price), moneyType = money_type_e.diamond, costCount = Price, checkAvailable = true,
        });
    }

    /// <summary>
    /// Requests the normal rewards; the premium rewards follow when the response arrives. Without normal rewards, the premium rewards are requested at once.
    /// </summary>
    [Bound]
    void OnClickAll()
    {
        if (Waiting is { Count: > 0 } waiting) QuestHandler.RewardGetAll(waiting);
        else if (GreaterWaiting is { Count: > 0 } greater) NetworkManager.Instance?.cq_quality_rewardall(greater);
    }

    [Bound]
    void OnClickRenew()
    {
        if (Clock.RealTime - m_renewed < AGAIN_AFTER)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(AGAIN_SOON));
            return;
        }
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.TwoButton, LocalizeText.Translation(AGAIN_TITLE), LocalizeText.Translation(AGAIN_TEXT), () =>
        {
            m_renewed = Clock.RealTime;
            NetworkManager.Instance?.cq_refresh_event_quest();
        })
        {
            ePopUpType = MsgBoxUI.ePOPUP_TYPE.MaribelQuestRefreshWarning, text3 = LocalizeText.Translation(AGAIN_WARNING),
        });
    }
}
