using System.Diagnostics.CodeAnalysis;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using ardo_define;
using guide_meta;

namespace Ardo.Dialogue;

/// <summary>
/// Shows how new parts of the game are used. Each guide belongs to a quest of its own, which the server gives; it is done when the player
/// opens the part's window, and then the guide leads through it.
/// </summary>
public sealed partial class TutorialManager : AutoSingletonMB<TutorialManager>, IWindowGuard
{
    const float LOOK = 0.3f;

    Dictionary<int, guide_data>? m_dicGuideQuest;
    Routine? checkLevelupCotask, m_coBegin;

    public bool IsGuide => UIManager.Instance?.IsOpenUI(eUI_TYPE.TutorialGuide) == true;

    /// <summary>The guide's quest whose end was asked for last; 0 for none.</summary>
    public int p_progressQuestId { get; set; }

    /// <summary>Which part of the game is being shown; 0 while none is.</summary>
    public DisplayUIType_e GuideCondition => UIManager.Instance?.Get<UITutorialGuide>(eUI_TYPE.TutorialGuide)?.GetCondition ?? 0;

    /// <summary>The guides by their quests; the first row of a quest counts.</summary>
    Dictionary<int, guide_data> Guides
    {
        get
        {
            MakeGuideDatas();
            return m_dicGuideQuest;
        }
    }

    /// <summary>Called with each place: only a manager that is there hears that a window opens.</summary>
    [MemberNotNull(nameof(m_dicGuideQuest))]
    public void MakeGuideDatas()
    {
        if (m_dicGuideQuest is not null) return;
        m_dicGuideQuest = [];
        foreach (guide_data row in MetaTable.Instance.All<guide_data>())
            if (row is { Quest_meta_id: > 0, Condition: not 0 } && !m_dicGuideQuest.TryAdd(row.Quest_meta_id, row))
                Debug.LogError($"GuideQuest: duplicate meta id >> {row.Quest_meta_id}");
    }

    /// <summary>A window has opened: if its guide waits for that, it begins. Whoever fights is left in peace, and sees it another time.</summary>
    public void CheckAndStartGuideQuest(eUI_TYPE uiType)
    {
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

    /// <summary>The fight in a cellar for one has begun: the first time, the player is shown the button that fights for him.</summary>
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

    /// <summary>The server counts it as given from its beginning, so it waits for something to show, and comes another time if nothing does.</summary>
    IEnumerator coBegin(int quest, guide_data row)
    {
        while (!IsGuide && !UITutorialGuide.HasParts(row))
        {
            yield return Wait.Seconds(LOOK);
            if (UIManager.Instance?.IsOpenUI(WindowOf(row)) != true || !(QuestManager.IsProgress(quest) || QuestManager.IsReward(quest))) yield break;
        }
        if (!IsGuide) SendCompleteGuideQuest(quest);
    }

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

    /// <summary>A part of the story waits for a level: the first time, the player is shown what brings one nearer.</summary>
    public void CheckLevelUpGuide(int quest_meta_id)
    {
        checkLevelupCotask?.Stop();
        checkLevelupCotask = StartRoutine(coCheckLevelUp(quest_meta_id));
    }

    /// <summary>The server agrees: the guide leads through what the player has opened, if that is still open.</summary>
    public void StartGuideFromQuest(int questMetaId)
    {
        p_progressQuestId = 0;
        if (IsGuide || !Guides.TryGetValue(questMetaId, out guide_data? row) || UIManager.Instance is not { } windows || row.Infos is not { Count: > 0 }
            || !windows.IsOpenUI(WindowOf(row))) return;
        AutoPlayManager.Instance.WaitForPlayer(static () => !Instance.IsGuide);
        windows.Open<UITutorialGuide, UITutorialGuide.Param>(eUI_TYPE.TutorialGuide, new(row));
    }

    public void Destroy() => m_dicGuideQuest = null;

    /// <summary>The guide to callings waits for the last skill point that they need, which is spent in the open window.</summary>
    protected override void initial() => _ = MessageManager.Instance?.Listen<Message.SkillLevelUp>(_ =>
    {
        if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Skill) == true) CheckAndStartGuideQuest(eUI_TYPE.Skill);
    });

    /// <summary>The window through which a guide leads; some are about a part of one.</summary>
    internal static eUI_TYPE WindowOf(guide_data guide) => guide.Condition switch
    {
        DisplayUIType_e.Farm => eUI_TYPE.FarmInventory,
        DisplayUIType_e.Treasure_map => eUI_TYPE.Inventory,
        DisplayUIType_e.Change_Jop => eUI_TYPE.Skill,
        // By the water the screen itself has what is to be learned.
        DisplayUIType_e.Fishing or DisplayUIType_e.DungeonAutoBattle => eUI_TYPE.InGameInfo,
        _ => UIManager.GetMenuWindow(guide.Condition),
    };

    /// <summary>Nobody is told of a map that he doesn't have or can't read yet, or of callings before he can choose one, or once he has.</summary>
    static bool IsOfUse(guide_data guide) => guide.Condition switch
    {
        DisplayUIType_e.Treasure_map => DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemType(item_meta.ItemType_e.Find)
            .Exists(id => ItemManager.GetItemMeta(id) is { } map && ItemTexts.CanUse(map)),
        DisplayUIType_e.Change_Jop => DataManager.Instance.Player?[Wire.SyncVar.PC_CHANGEJOB_META_ID] is 0 or null
            && Combat.SkillUI.UsedWeaponPoints >= ConfigManager.Instance.config.changejob.changejob_need_skill_point,
        // It comes with the fight, not with the screen.
        DisplayUIType_e.DungeonAutoBattle => false,
        _ => true,
    };

    /// <summary>Whoever is busy, or lets the game hunt for him, isn't asked to look.</summary>
    IEnumerator coCheckLevelUp(int story)
    {
        do yield return Wait.Seconds(LOOK);
        while (QuestProcessor.IsBusy() || AutoPlayManager.Instance.IsAuto || AutoPlayManager.Instance.IsAutoQuest());
        if (DataManager.Instance.Access<Quest>().GetQuestInfo(story) is { WaitLevelUp: true }
            && Guides.Any(guide => guide.Value.Condition == DisplayUIType_e.LevelUp && QuestManager.IsProgress(guide.Key)))
            UIManager.Instance?.Open(eUI_TYPE.GuideLevelUp, new GuideLevelUpParam(story));
    }
}
