using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using money_meta;
using quest_meta;

namespace Ardo.Quests;

/// <summary>Button that makes today's completed daily quests available again for diamonds, up to three times a day.</summary>
public sealed class QuestDailyResetTimeInfo : Component
{
    const int MAX = 3, TITLE = 50057, ASK = 21864, ENOUGH = 1617, NONE_DONE = 77024;

    public Label m_lbResetCount = null!, m_lbResetPrice = null!;
    public Button m_btnResetQuest = null!;

    /// <summary>How often the daily quests were reset today; null until the server has sent it.</summary>
    List<DailyQuestResetCount>? m_pListResetCount;

    int Drawn => m_pListResetCount is [var first, ..] ? first.Refresh_count : 0;

    int Price => Drawn switch
    {
        0 => ConfigManager.Instance.config.quest_daily_random_renewal_1st,
        1 => ConfigManager.Instance.config.quest_daily_random_renewal_2st,
        _ => ConfigManager.Instance.config.quest_daily_random_renewal_3st,
    };

    public void SetResetTimeInfo(List<DailyQuestResetCount> list)
    {
        m_pListResetCount = list;
        Show();
    }

    /// <summary>Counts a reset that the player has just bought.</summary>
    public void RefreshResetCount()
    {
        if (m_pListResetCount is null) return;
        if (m_pListResetCount is [var first, ..]) first.Refresh_count++;
        else m_pListResetCount.Add(new() { Refresh_count = 1 });
        Show();
    }

    /// <summary>Disables the button if no reset is left, or if no daily quest has been completed yet.</summary>
    public void Refresh() => m_btnResetQuest.DisabledReason = Drawn >= MAX ? LocalizeText.Translation(ENOUGH) : IsAnyDone() ? ""
        : LocalizeText.Translation(NONE_DONE);

    static bool IsAnyDone() =>
        MetaTable.Instance.All<quest_data>().Any(row => row.Type == QuestType_e.DailyRandom && QuestManager.IsComplete(row.Meta_id));

    void Show()
    {
        m_lbResetCount.Text = $"{Drawn}/{MAX}";
        m_lbResetPrice.Text = UiFormat.Number(Price);
        Refresh();
    }

    [Bound]
    void OnClickResetCount() =>
        MsgBoxUI.Open(new(MsgBoxUI.eBTN_TYPE.MoneyButton, LocalizeText.Translation(TITLE), LocalizeText.Translation(ASK, Drawn, MAX), () =>
        NetworkManager.Instance?.cq_refresh_dailyrandom_quest(m_pListResetCount is [var first, ..]
            ? first.Zone_meta_id : DataManager.Instance.Access<Data.World>().ZoneMetaID))
    {
        text1 = UiFormat.Number(Price), moneyType = money_type_e.diamond, costCount = Price, checkAvailable = true,
    });
}
