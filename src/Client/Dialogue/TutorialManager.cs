using System.Diagnostics.CodeAnalysis;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using guide_meta;

namespace Ardo.Dialogue;

/// <summary>
/// Starts the guides that explain newly unlocked features. Each guide has a quest of its own, which the server assigns. The quest is completed when the player
/// opens the feature's window; then the guide leads through that window.
/// </summary>
public sealed partial class TutorialManager : AutoSingletonMB<TutorialManager>, IWindowGuard
{
    const float LOOK = 0.3f;

    Dictionary<int, guide_data>? m_dicGuideQuest;
    Routine? checkLevelupCotask, m_coBegin;

    public bool IsGuide => UIManager.Instance?.IsOpenUI(eUI_TYPE.TutorialGuide) == true;

    /// <summary>The guide quest whose completion was requested last; 0 if none.</summary>
    public int p_progressQuestId { get; set; }

    /// <summary>The feature that is being explained; 0 if there is none.</summary>
    public DisplayUIType_e GuideCondition => UIManager.Instance?.Get<UITutorialGuide>(eUI_TYPE.TutorialGuide)?.GetCondition ?? 0;

    /// <summary>The guides by the id of their quest. If a quest has several rows, the first one counts.</summary>
    Dictionary<int, guide_data> Guides
    {
        get
        {
            MakeGuideDatas();
            return m_dicGuideQuest;
        }
    }

    /// <summary>Builds the index of the guides. Called in each zone, because only an existing manager is notified of opened windows.</summary>
    [MemberNotNull(nameof(m_dicGuideQuest))]
    public void MakeGuideDatas()
    {
        if (m_dicGuideQuest is not null) return;
        m_dicGuideQuest = [];
        foreach (guide_data row in MetaTable.Instance.All<guide_data>())
            if (row is { Quest_meta_id: > 0, Condition: not 0 } && !m_dicGuideQuest.TryAdd(row.Quest_meta_id, row))
                Debug.LogError($"GuideQuest: duplicate meta id >> {row.Quest_meta_id}");
    }

    /// <summary>
    /// Starts the guide for a window that has just opened, if the guide's quest is active. During combat nothing happens; the guide starts the next time the
    /// window opens.
    /// </summary>
    public void CheckAndStartGuideQuest(eUI_TYPE uiType)
    {
        // A player who has opened the window himself, even during combat, doesn't need it to open by itself afterwards.
        if (uiType == eUI_TYPE.GuideLevelUp) checkLevelupCotask?.Stop();
        if (World.UnitManager.Instance?.PC is { IsBattle: true }) return;
        if (IsGuide || uiType == eUI_TYPE.TutorialGuide || DataManager.Instance.Player is not { } player) return;
        foreach ((int quest, guide_data row) in Guides)
        {
            if (WindowOf(row) != uiType || player.Level < row.Level || !(QuestManager.IsProgress(quest) || QuestManager.IsReward(quest))
                || !IsOfUse(row)) continue;
            Begin(quest, row);
            return;
        }
    }

    /// <summary>
    /// Returns what to do when the announcement of a new feature has closed: point at its menu button, since the feature's guide begins in its window. Null if
    /// it has no guide, or if the server has a lesson about the button.
    /// </summary>
    public Action? StartGuideFromContentsOpen(DisplayUIType_e type)
    {
        if (!Guides.Values.Any(guide => guide.Condition == type) || ControlLesson.All.Values.Any(lesson => lesson.Menu == type)) return null;
        return () =>
        {
            if (Guides.Any(guide => guide.Value.Condition == type && QuestManager.IsProgress(guide.Key))) GuideManager.Instance.PointAtMenu(type);
        };
    }

    /// <summary>Completes a new guide quest at once if the configuration says that its guide needs no opened window.</summary>
    public void CheckDirectStartGuide(int quest)
    {
        if (Guides.TryGetValue(quest, out guide_data? row)
            && ConfigManager.Instance.config.direct_start_Guide.list.Exists(kind => kind.condition == row.Condition.ToString())) SendCompleteGuideQuest(quest);
    }

    /// <summary>Starts the guide for automatic combat when the fight in a single-player dungeon begins.</summary>
    public void CheckDungeonAutoBattle()
    {
        foreach ((int quest, guide_data row) in Guides)
            if (row.Condition == DisplayUIType_e.DungeonAutoBattle && !IsGuide
                && (QuestManager.IsProgress(quest) || QuestManager.IsReward(quest))) Begin(quest, row);
    }

    void Begin(int quest, guide_data row)
    {
        m_coBegin?.Stop();
        m_coBegin = StartRoutine(coBegin(quest, row));
    }

    /// <summary>
    /// Completes the quest as soon as a part that the guide explains is visible. The server doesn't start a completed guide again, so the quest stays active
    /// while the guide has nothing to show. The guide also waits until the player has closed the popups that cover the window.
    /// </summary>
    IEnumerator coBegin(int quest, guide_data row)
    {
        while (!IsGuide && (HasPopup(row) || !UITutorialGuide.HasParts(row)))
        {
            yield return Wait.Seconds(LOOK);
            if (UIManager.Instance?.IsOpenUI(WindowOf(row)) != true || !(QuestManager.IsProgress(quest) || QuestManager.IsReward(quest))) yield break;
        }
        if (!IsGuide) SendCompleteGuideQuest(quest);
    }

    /// <summary>Whether a popup covers the menu that the guide explains.</summary>
    static bool HasPopup(guide_data row) => UIManager.Instance is { } ui && !ui.IsUppermost(WindowOf(row))
        && ui.GetOpenWindow(WindowOf(row)) is UIBase2D window && window.GetLayer() == eUI_LAYER.MENU;

    public void SendCompleteGuideQuest(int guideQuestMetaId)
    {
        if (QuestManager.IsReward(guideQuestMetaId))
        {
            NetworkManager.Instance?.cq_quest_reward(guideQuestMetaId);
            return;
        }
        p_progressQuestId = guideQuestMetaId;
        NetworkManager.Instance?.cq_complete_guide_quest(guideQuestMetaId);
    }

    /// <summary>Starts the guide that shows how to gain levels, when a main quest needs a higher level.</summary>
    public void CheckLevelUpGuide(int quest_meta_id)
    {
        checkLevelupCotask?.Stop();
        checkLevelupCotask = StartRoutine(coCheckLevelUp(quest_meta_id));
    }

    /// <summary>Opens the guide after the server has completed its quest, if the guide's window is still open.</summary>
    public void StartGuideFromQuest(int questMetaId)
    {
        p_progressQuestId = 0;
        if (IsGuide || !Guides.TryGetValue(questMetaId, out guide_data? row) || UIManager.Instance is not { } windows || row.Infos is not { Count: > 0 }
            || !windows.IsOpenUI(WindowOf(row))) return;
        AutoPlayManager.Instance.WaitForPlayer(static () => !Instance.IsGuide);
        // Lists and cards on the main screen would lie beside what the guide explains.
        MessageSender.Instance.MenuDisableAlarmList();
        MessageSender.Instance.GameEquipAutoClose();
        MessageSender.Instance.EventHottimeSimpleOnOff(false);
        windows.Open<UITutorialGuide, UITutorialGuide.Param>(eUI_TYPE.TutorialGuide, new(row));
    }

    public void Destroy() => m_dicGuideQuest = null;

    /// <summary>
    /// Starts the guide about class changes as soon as the player has enough skill points, which may happen while the skill window is already open.
    /// </summary>
    protected override void initial() => _ = MessageManager.Instance?.Listen<Message.SkillLevelUp>(_ => After(0, () =>
    {
        // The level-up may have opened a popup later in the same frame, which the player reads first.
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Skill) == true) CheckAndStartGuideQuest(eUI_TYPE.Skill);
    }));

    /// <summary>Returns the window that a guide explains. Some features are only a part of a window.</summary>
    internal static eUI_TYPE WindowOf(guide_data guide) => guide.Condition switch
    {
        DisplayUIType_e.Farm => eUI_TYPE.FarmInventory,
        DisplayUIType_e.Treasure_map => eUI_TYPE.Inventory,
        DisplayUIType_e.Change_Jop => eUI_TYPE.Skill,
        // The controls for fishing and for baths are on the main screen.
        DisplayUIType_e.Fishing or DisplayUIType_e.Spa or DisplayUIType_e.DungeonAutoBattle => eUI_TYPE.InGameInfo,
        _ => UIManager.GetMenuWindow(guide.Condition),
    };

    /// <summary>
    /// Whether the player can use what the guide explains: the treasure map guide needs a readable map, the guide about class changes enough skill points and
    /// no changed class yet.
    /// </summary>
    static bool IsOfUse(guide_data guide) => guide.Condition switch
    {
        DisplayUIType_e.Treasure_map => DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemType(item_meta.ItemType_e.Find)
            .Exists(id => ItemManager.GetItemMeta(id) is { } map && ItemTexts.CanUse(map)),
        DisplayUIType_e.Change_Jop => DataManager.Instance.Player?[Wire.SyncVar.PC_CHANGEJOB_META_ID] is 0 or null
            && Combat.SkillUI.UsedWeaponPoints >= ConfigManager.Instance.config.changejob.changejob_need_skill_point,
        DisplayUIType_e.Spa => HotSpotManager.Instance.IsEnterSpa,
        // Started by CheckDungeonAutoBattle and not by opening the window.
        DisplayUIType_e.DungeonAutoBattle => false,
        _ => true,
    };

    /// <summary>Waits until the player is free and not on auto play, then opens the guide.</summary>
    IEnumerator coCheckLevelUp(int story)
    {
        do yield return Wait.Seconds(LOOK);
        while (QuestProcessor.IsBusy() || AutoPlayManager.Instance.IsAuto || AutoPlayManager.Instance.IsAutoQuest());
        if (DataManager.Instance.Access<Quest>().GetQuestInfo(story) is { WaitLevelUp: true }
            && Guides.Any(guide => guide.Value.Condition == DisplayUIType_e.LevelUp && QuestManager.IsProgress(guide.Key)))
            UIManager.Instance?.Open(eUI_TYPE.GuideLevelUp, new GuideLevelUpParam(story));
    }
}
