/*
 * Fills one row of the title list from the title's table row and the player's own data, and turns
 * the row's clicks into requests. Show writes the texts and stats first, then the quest progress;
 * the state that ShowAchievement returns decides, together with ownership, which marks and buttons
 * ShowState turns on. The click handlers leave the row's widgets as they are and only send a
 * request, open a menu or show a message.
 */
using Ardo.Data;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Ui;
using ability_meta;
using ardo_define;
using quest_meta;
using title_meta;

namespace Ardo.Progression;

/// <summary>Shows a title with its stats, its condition and its state.</summary>
public sealed class TitleItemInfo : Row<Title.TitleItem>
{
    const int SHOWN_STATS = 3, COUNT = 57001, PERIOD = 900983192, ENDLESS = 900983193, DATES = 900983194, IN_THE_GARDEN = 900979936;

    public Label m_lbName = null!, m_lbDescription = null!, m_lbRemainTime = null!;
    public Sprite m_sprBg = null!;

    /// <summary>Marks for a title that hasn't been earned, and for one that can be claimed.</summary>
    public Node m_objNotHave = null!, m_objComplete = null!;

    /// <summary>Displays the title above the character, or removes it.</summary>
    public Button m_objHave = null!;

    public Node m_objActive = null!, m_objCheck = null!, m_objPremium = null!;
    public List<TitleAbility> m_titleAbilities = [];
    public TitleAcheivement m_achievement = new();
    public Button m_btnNavigate = null!, m_btnApply = null!, m_btnRelease = null!, m_btnReceive = null!;

    /// <summary>For <see cref="m_objHave"/>, which undoes its own effect at the next click.</summary>
    PressDebounce m_press;

    /// <summary>State of the quest that earns the title.</summary>
    enum eTYPE
    {
        None,
        GetReward,
        Complete,
    }

    public sealed class TitleAbility
    {
        public Label m_lAbilityName = null!, m_lAbilityValue = null!;
    }

    public sealed class TitleAcheivement
    {
        public Node m_objAchivement = null!, m_objComplete = null!;
        public Label m_lbCount = null!;
        public Bar m_pbAcheivement = null!;
    }

    static Title Titles => DataManager.Instance.Access<Title>();

    title_data? Meta => MetaTable.Instance.Get<title_data>(Data.nMetaId);

    protected override void Show(Title.TitleItem title)
    {
        if (Meta is not { } row) return;
        m_lbName.Text = Title.GetTitleNameColor(row.Meta_id) ?? "";
        m_sprBg.SpriteName = row.Title_resource;
        m_lbDescription.Text = row.Description ?? "";
        // Either the limited days or the type is enough, so a Deadline title with 0 days still
        // gets the mark.
        m_objPremium.Active = row.Premium_time_day != 0 || row.Type is TitleType_e.Deadline or TitleType_e.Donation;
        m_lbRemainTime.Text = GetPeriod(row.Premium_time_day, title.iAcquiredTime, title.iExpiredTime);
        ShowAbilities(MetaTable.Instance.Get<ability_data>(row.Ability_meta_id));
        ShowState(row, ShowAchievement(row.Progress_quest_meta_id));
    }

    /// <summary>Returns a text with the first and the last day of a title and the number of whole days left.</summary>
    public static string GetPeriod(int nDays, long lAcquired, long lExpired)
    {
        DateTime now = TimeManager.Instance.GetCurrentTime(isLocalTime: true), start = Local(lAcquired), end = Local(lExpired);
        // Dates appear only while the end lies ahead, so the day count below can't be negative.
        if (nDays == 0 || lExpired == 0 || now > end) return LocalizeText.Translation(ENDLESS);
        // The cast drops the part of a day: 2 days and 23 hours left give 02, and the last 24
        // hours give 00.
        return LocalizeText.Translation(PERIOD) + " " + LocalizeText.Translation(DATES, start.Year, $"{start.Month:D2}", $"{start.Day:D2}",
            end.Year, $"{end.Month:D2}", $"{end.Day:D2}", $"{(int)(end - now).TotalDays:D2}");
    }

    /// <summary>
    /// The title's times are Unix seconds; the ticks passed on are those of the UTC time.
    /// </summary>
    static DateTime Local(long seconds) => UiFormat.Local(DateTimeOffset.FromUnixTimeSeconds(seconds).Ticks);

    void ShowAbilities(ability_data? ability)
    {
        (StatType_e Type, int Value)[] stats = ability is null ? [] : [.. Stat.GetStats(ability).Take(SHOWN_STATS)];
        // Runs over the labels and not over the stats, so that labels beyond the last stat receive
        // the default pair instead of keeping the text of the title shown before.
        for (int i = 0; i < m_titleAbilities.Count; i++)
        {
            (StatType_e type, int value) = stats.ElementAtOrDefault(i);
            DataManager.Instance.Access<Stat>().SetStatStringToLabel(type, value, m_titleAbilities[i].m_lAbilityName, m_titleAbilities[i].m_lAbilityValue);
        }
    }

    /// <summary>
    /// Quest 0 hides the progress block, and a quest without a table row gives None before any
    /// progress is read.
    /// </summary>
    eTYPE ShowAchievement(int quest)
    {
        m_achievement.m_objAchivement.Active = quest != 0;
        if (MetaTable.Instance.Get<quest_data>(quest) is not { } row) return eTYPE.None;
        Quest quests = DataManager.Instance.Access<Quest>();
        Quest.QuestElement? running = quests.GetQuestInfo(quest);
        // A claimable reward comes first, even if the quest is still among the running ones. A
        // quest that is neither claimable nor running counts as Complete.
        eTYPE state = quests.IsReward(quest) ? eTYPE.GetReward : running is not null ? eTYPE.None : eTYPE.Complete;
        // Complete only means that the quest isn't running, which also fits one that was never
        // begun, so the title must be valid too.
        bool done = state == eTYPE.GetReward || (state == eTYPE.Complete && Data.bValid);
        // With an objective of 10, a quest running at 4 shows 4 of 10 and a bar of 0.4. A done
        // quest is set to the full 10, which swaps the count for the complete mark.
        int count = done ? row.Objective_count1 : running?.StateCollect.FirstOrDefault()?.Count ?? 0;
        m_achievement.m_lbCount.Text = LocalizeText.Translation(COUNT, count, row.Objective_count1);
        m_achievement.m_lbCount.Active = count != row.Objective_count1;
        m_achievement.m_objComplete.Active = count == row.Objective_count1;
        // At least 1, because 0 divided by 0 as a float would be NaN.
        m_achievement.m_pbAcheivement.Value = count / (float)Math.Max(1, row.Objective_count1);
        return state;
    }

    void ShowState(title_data row, eTYPE state)
    {
        bool waits = state == eTYPE.GetReward, owned = Data.bValid;
        // Exactly one of the next three marks is on: a claimable title shows only this one,
        // whether it is owned or not.
        m_objComplete.Active = waits;
        m_objHave.Active = owned && !waits;
        m_objNotHave.Active = !owned && !waits;
        m_objActive.Active = Data.bActive;
        m_objCheck.Active = owned && Data.bShow;
        Show(m_btnApply, owned && !Data.bActive && !waits);
        Show(m_btnRelease, owned && Data.bActive);
        Show(m_btnReceive, waits);
        // Reads what the lines above have just set, so it must stay after them. The button takes
        // the place of the other three when none of them is shown.
        m_btnNavigate.Active = !m_btnApply.Active && !m_btnRelease.Active && !waits;
        // If no window is related to the title's condition, the disabled button shows the condition instead.
        m_btnNavigate.DisabledReason = !owned && row.Is_navigation ? ""
            : !owned && row.Type == TitleType_e.Timespace ? LocalizeText.Translation(IN_THE_GARDEN) : row.Description ?? "-";
    }

    static void Show(Button button, bool shown) => button.Active = button.isEnabled = shown;

    [Bound]
    void OnClickEquipTitle()
    {
        // The flag is true to put the title on and false if it is the one being worn, so one
        // button does both.
        if (m_press.Take()) NetworkManager.Instance?.cq_title_equip(Data.nMetaId, DataManager.Instance.Player?.Title != Data.nMetaId);
    }

    [Bound]
    void OnClickActivateTitle()
    {
        // Compares with the active title of the same type only, so titles of other types don't
        // affect whether this switches on or off.
        if (Meta is { } row)
            NetworkManager.Instance?.cq_title_activate(row.Meta_id, row.Type, Titles.GetActiveTitleByType(row.Type) != row.Meta_id);
    }

    [Bound]
    void OnClickReceive()
    {
        if (Meta is { } row) NetworkManager.Instance?.cq_quest_reward(row.Progress_quest_meta_id);
    }

    [Bound]
    void OnClickNavigate()
    {
        if (Meta?.Navigation_type is not { } content) return;
        // A locked feature gives a message instead of a window. Of the unlocked ones, only Making
        // and Colosseum open a menu here.
        if (!ContentsOpenManager.Instance.IsOpenContentsFromUIType(content))
            InGameNoticeUI.ShowFeedbackMessage(ContentsOpenManager.Instance.GetNotContentsOpenMessage(content));
        else if (content is DisplayUIType_e.Making or DisplayUIType_e.Colosseum) MenuManager.MenuOpen(content);
    }
}
