using System.Diagnostics.CodeAnalysis;
using Ardo.Auto;
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Net;
using Ardo.Quests;
using Ardo.Ui;
using Ardo.Wire;
using Ardo.World;
using ardo_define;
using contentsmilestone_meta;
using guide_meta;
using quest_meta;

namespace Ardo.Dialogue;

/// <summary>
/// Decides when a guide about a feature starts. Each guide has a quest of its own: the client asks for it when the feature is unlocked or its window opens,
/// completes it when the window shows what the guide explains, and the quest's result opens the guide (<see cref="UITutorialGuide"/>).
/// </summary>
public sealed partial class TutorialManager : AutoSingletonMB<TutorialManager>, IWindowGuard
{
    const float LOOK = 0.3f;

    Dictionary<int, guide_data>? m_dicGuideQuest;
    Routine? checkLevelupCotask, m_coBegin, m_coBeginOutside, m_coPoint;

    /// <summary>Whether the player has seen a guide that had waited for the end of auto play, and hasn't been away since.</summary>
    bool m_isVisitUsed;

    public bool IsGuide => Overlay is not null;

    static GameConstants.Config Lists => ConfigManager.Instance.config;

    /// <summary>Whether another player asks something, which has a time limit. A guide would cover the question.</summary>
    internal static bool IsAsked => UIManager.Instance?.UIRepository2D.All.Any(static window => window is { IsTopDepth: true, TakesBack: true }) == true;

    static UITutorialGuide? Overlay => UIManager.Instance?.Get<UITutorialGuide>(eUI_TYPE.TutorialGuide);

    /// <summary>The guide quest whose completion was requested last; 0 if none.</summary>
    public int p_progressQuestId { get; set; }

    /// <summary>The feature that is being explained; 0 if there is none.</summary>
    public DisplayUIType_e GuideCondition => Overlay?.GetCondition ?? 0;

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
    /// Starts the guide for a window that has just opened, if there is one for this player. During combat nothing happens; the guide starts the next time the
    /// window opens.
    /// </summary>
    public void CheckAndStartGuideQuest(eUI_TYPE uiType)
    {
        // A player who has opened the window himself, even during combat, doesn't need it to open by itself afterwards.
        if (uiType == eUI_TYPE.GuideLevelUp) checkLevelupCotask?.Stop();
        if (uiType == eUI_TYPE.FarmCondition) EmptyBed.WalkThere();
        if (UnitManager.Instance?.PC is { IsBattle: true } || uiType == eUI_TYPE.TutorialGuide || DataManager.Instance.Player is null) return;
        // The player has pressed the menu button at which the guide pointed.
        if (Overlay is { IsMenu: true } menu && UIManager.GetMenuWindow(menu.GetCondition) == uiType) UIManager.Instance?.Close(eUI_TYPE.TutorialGuide);
        if (IsGuide) return;
        foreach ((int quest, guide_data row) in Guides)
        {
            if (WindowOf(row) != uiType || !IsDue(quest, row) || GuideKind.Of(row.Condition).Begins?.Invoke() == false) continue;
            Begin(quest, row);
            return;
        }
    }

    /// <summary>
    /// Asks for the guide of a feature that has just been unlocked. Returns what to do when the feature's announcement has closed: point at its menu button,
    /// since the guide begins in the feature's window. Null if there is no guide, or if the server has a lesson about the button.
    /// </summary>
    public Action? StartGuideFromContentsOpen(DisplayUIType_e type)
    {
        if (!HasMenuGuide(type)) return null;
        if (GuideKind.Of(type).IsSkill)
        {
            Request_StartGuideQuest(type);
            return type == DisplayUIType_e.Swap ? MessageSender.Instance.GuideSwap : null;
        }
        (int quest, guide_data? row) = Guides.FirstOrDefault(guide => guide.Value.Condition == type);
        if (row is null) return null;
        Request_StartGuideQuest(type);
        return () => GoOnLater(new(row, IsMenu: true));
    }

    /// <summary>Asks the server to start the quests of a feature's guides.</summary>
    public void Request_StartGuideQuest(DisplayUIType_e type)
    {
        foreach ((int quest, guide_data row) in Guides)
            if (row.Condition == type && !IsActive(quest) && IsDue(quest, row)) Request(quest);
    }

    /// <summary>
    /// Called when the player's quests have arrived, in each zone and after a reconnect. Asks for the guides that the configuration names, and points again at
    /// a menu button that the player hasn't used yet.
    /// </summary>
    public void CheckAndStartDefaultGuide()
    {
        foreach (DisplayUIType_e type in Guides.Values.Select(row => row.Condition).Distinct())
            if (IsListed(Lists.default_start_Guide, type)) Request_StartGuideQuest(type);
        m_coPoint?.Stop();
        // An old character may have many of these quests, so only the first one counts.
        if (Guides.FirstOrDefault(guide => IsActive(guide.Key) && IsUnopened(guide.Value)).Value is { } row)
            m_coPoint = StartRoutine(coGoOnLater(new(row, IsMenu: true)));
    }

    /// <summary>Whether the announcement of new features leaves this one out.</summary>
    public static bool IsSilent(DisplayUIType_e type) => IsListed(Lists.notContentOpen_Guide, type);

    /// <summary>
    /// Opens a guide as soon as nothing stands in its way: no enemy, no popup, no other guide and no auto play. For guides that were interrupted, and for those
    /// that point at a menu button.
    /// </summary>
    public void GoOnLater(UITutorialGuide.Param guide) => StartRoutine(coGoOnLater(guide));

    /// <summary>
    /// Completes a new guide quest at once if the configuration says that its guide needs no opened window, or if the developers' switch for quests is on.
    /// </summary>
    public void CheckDirectStartGuide(int quest)
    {
        bool isDirect = Guides.TryGetValue(quest, out guide_data? row) && IsListed(Lists.direct_start_Guide, row.Condition);
        if (isDirect || IsSkipped(quest)) SendCompleteGuideQuest(quest);
    }

    /// <summary>Starts the guide for automatic combat when the fight in a single-player dungeon begins.</summary>
    public void CheckDungeonAutoBattle() => BeginFor(DisplayUIType_e.DungeonAutoBattle);

    /// <summary>Starts the guide for automatic combat in the fields after the title card of the first episode.</summary>
    public void ProcessAutoPlayGuide() => BeginFor(DisplayUIType_e.FirstAutoBattle);

    /// <summary>Starts the guide about treasure maps when the player looks at one that he can use.</summary>
    public void CheckTreasureMapGuide() => BeginFor(DisplayUIType_e.Treasure_map);

    void BeginFor(DisplayUIType_e type)
    {
        foreach ((int quest, guide_data row) in Guides)
            if (row.Condition == type && !IsGuide && IsDue(quest, row)) Begin(quest, row);
    }

    /// <summary>Leads the player through the window in which he learns how pets play. This guide has no quest; the server counts it as a lesson.</summary>
    public void StartPetPlayGuide()
    {
        if (!IsGuide && MetaTable.Instance.All<guide_data>().FirstOrDefault(row => row.Condition == DisplayUIType_e.PetPlay) is { } row) Open(new(row));
    }

    void Begin(int quest, guide_data row)
    {
        // Guides on the main screen have a routine of their own, because the one about fishing may be waiting for the first bite when a window's guide begins.
        ref Routine? begins = ref WindowOf(row) == eUI_TYPE.InGameInfo ? ref m_coBeginOutside : ref m_coBegin;
        begins?.Stop();
        begins = StartRoutine(coBegin(quest, row));
    }

    /// <summary>
    /// Asks for the guide's quest, and completes the quest as soon as a part that the guide explains is visible. The server doesn't start a completed guide
    /// again, so the quest stays active while the guide has nothing to show, or nobody to show it to. The guide also waits for another one to end, and until
    /// the player has closed the popups that cover the window.
    /// </summary>
    IEnumerator coBegin(int quest, guide_data row)
    {
        if (!IsActive(quest)) Request(quest);
        while (IsGuide || AutoPlayManager.Instance.IsPlayerAway || !IsActive(quest) || HasPopup(row) || !UITutorialGuide.HasParts(row))
        {
            yield return Wait.Seconds(LOOK);
            if (UIManager.Instance?.IsOpenUI(WindowOf(row)) != true || !IsDue(quest, row)) yield break;
        }
        SendCompleteGuideQuest(quest);
    }

    IEnumerator coGoOnLater(UITutorialGuide.Param guide)
    {
        bool isLate = false;
        while ((guide.IsMenu && !HasTurn(ref isLate)) || IsGuide || GuideManager.IsAttacked || IsAsked || AutoPlayManager.Instance.IsPlayerAway
            || HasPopup(guide.Guide) || !IsFreeFor(guide))
        {
            yield return Wait.Seconds(LOOK);
            // The player has already opened the window, which starts the window's own guide.
            if (guide.IsMenu && !IsActive(guide.Guide.Quest_meta_id) && QuestManager.IsComplete(guide.Guide.Quest_meta_id)) yield break;
        }
        m_isVisitUsed |= isLate;
        Open(guide);
    }

    /// <summary>
    /// Whether a guide that opens by itself may do so now. Such guides pile up during auto play. Since all of them in a row would use up a short visit, the
    /// player sees only one until he has been away again.
    /// </summary>
    /// <param name="isLate">Whether the guide has waited for the end of auto play. Set by this method.</param>
    bool HasTurn(ref bool isLate)
    {
        if (!IsGuide && IdleWindowCloser.SecondsAway > IdleWindowCloser.LEFT_TIME) m_isVisitUsed = false;
        isLate |= AutoPlayManager.Instance.IsOn;
        return !AutoPlayManager.Instance.IsOn && !(isLate && m_isVisitUsed);
    }

    /// <summary>
    /// Whether the guide can be shown. A guide through a window needs the open window; a guide that points at a menu button needs the visible button and a
    /// player who controls the character.
    /// </summary>
    static bool IsFreeFor(UITutorialGuide.Param guide) => guide.IsMenu
        ? IsActive(guide.Guide.Quest_meta_id) && UITutorialGuide.FindMenuButton(guide.Guide.Condition) is not null && Shortcut.IsProcess
            && !QuestProcessor.IsBusy() && !GuideManager.Instance.IsTeaching
        : UIManager.Instance is { } windows && windows.IsOpenUI(WindowOf(guide.Guide)) && !windows.IsWaiting();

    /// <summary>Whether a guide points at the feature's menu button after its announcement. Some buttons have a lesson instead.</summary>
    static bool HasMenuGuide(DisplayUIType_e type) =>
        !IsListed(Lists.contentOpen_notGuide, type) && !ControlLesson.All.Values.Any(lesson => lesson.Menu == type);

    /// <summary>
    /// For a guide whose quest is active: whether the player hasn't opened the announced feature's window yet. This is certain only if the menu button opens
    /// the guide's window, because that completes the quest.
    /// </summary>
    static bool IsUnopened(guide_data guide) => HasMenuGuide(guide.Condition) && WindowOf(guide) == UIManager.GetMenuWindow(guide.Condition)
        && ContentsOpenManager.Instance.GetContentsMilestoneData(guide.Condition) is
            { Open: true, Row: { Open_type: open_type_e.quest, Display_ui_path.Length: > 0 } };

    /// <summary>Whether the guide's quest is in progress or has a reward to take.</summary>
    static bool IsActive(int quest) => QuestManager.IsProgress(quest) || QuestManager.IsReward(quest);

    /// <summary>Whether there is a guide about the feature that the player hasn't seen yet, and whose conditions he meets.</summary>
    internal bool IsDue(DisplayUIType_e type) => Guides.Any(guide => guide.Value.Condition == type && IsDue(guide.Key, guide.Value));

    /// <summary>Whether the player hasn't seen the guide yet and meets its conditions.</summary>
    static bool IsDue(int quest, guide_data row) => DataManager.Instance.Player is { } player && player.Level >= row.Level
        && (IsActive(quest) || (!QuestManager.IsComplete(quest) && MetaTable.Instance.Get<quest_data>(quest) is { } told && player.Level >= told.Min_level
            && QuestHandler.IsPriorQuest(told.Quest_meta_prior)))
        && (!IsListed(Lists.notContentOpen_Guide, row.Condition) || ContentsOpenManager.Instance.IsOpenContentsFromUIType(row.Condition));

    /// <summary>Whether the developers' switch for quests completes this guide quest without showing its guide.</summary>
    static bool IsSkipped(int quest) => UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest)
        && MetaTable.Instance.Get<quest_data>(quest)?.Objective_type1 == QuestCategory_e.ScriptQuestDone;

    static void Request(int quest)
    {
        if (IsSkipped(quest)) NetworkManager.Instance?.cq_complete_guide_quest(quest);
        else if (!UIHide.AutoMachine.Instance.GetAuto(UIHide.AutoMachineType.Quest)) NetworkManager.Instance?.cq_start_guide_quest(quest);
    }

    /// <summary>Whether the configuration names this guide's feature. Such guides begin with a notice.</summary>
    internal static bool IsNamed(DisplayUIType_e type) =>
        new[] { Lists.notContentOpen_Guide, Lists.default_start_Guide, Lists.direct_start_Guide, Lists.contentOpen_notGuide }.Any(list => IsListed(list, type));

    static bool IsListed(GameConstants.Guide_Condition list, DisplayUIType_e type) => list.list.Exists(kind => kind.condition == type.ToString());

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

    /// <summary>
    /// Opens the guide after the server has completed its quest. If the guide's window is closed, only guides in direct_start_Guide wait until it opens. If a
    /// guide that points at a menu button is open, that guide ends instead.
    /// </summary>
    public void StartGuideFromQuest(int questMetaId)
    {
        p_progressQuestId = 0;
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.Guide);
        if (IsGuide) MessageSender.Instance.GuideCloseMenuOpenWithComplete();
        else if (Guides.TryGetValue(questMetaId, out guide_data? row) && row.Infos is { Count: > 0 })
        {
            if (UIManager.Instance?.IsOpenUI(WindowOf(row)) == true) Open(new(row, Target: GuideKind.Of(row.Condition).Target?.Invoke()));
            else if (IsListed(Lists.direct_start_Guide, row.Condition)) GoOnLater(new(row));
        }
    }

    void Open(UITutorialGuide.Param guide)
    {
        Prepare(guide.Guide.Condition);
        if (!guide.IsMenu && WindowOf(guide.Guide) == eUI_TYPE.InGameInfo)
        {
            // The guide explains the main screen, which an open menu would cover.
            UIManager.Instance?.UICloseAllMenu();
            InGameInfoUI.Current?.m_topInfo.OnOffToggle();
        }
        UIManager.Instance?.Open<UITutorialGuide, UITutorialGuide.Param>(eUI_TYPE.TutorialGuide, guide);
    }

    /// <summary>
    /// Clears the screen for a guide. Auto play waits until the guide is over; if it stopped for good, a character that plays alone would stand still from then
    /// on.
    /// </summary>
    static void Prepare(DisplayUIType_e type)
    {
        AutoPlayManager.Instance.WaitForPlayer(static () => !Instance.IsGuide);
        // Lists and cards on the main screen would lie beside what the guide explains.
        MessageSender.Instance.MenuDisableAlarmList();
        MessageSender.Instance.GameEquipAutoClose();
        MessageSender.Instance.EventHottimeSimpleOnOff(false);
        GuideKind.Of(type).Clears?.Invoke();
        // A character that runs on would leave what the guide explains.
        MessageSender.Instance.GameVirtualPadStop();
        if (GuideKind.Of(type).IsOnFoot) GetoffVehicle();
    }

    /// <summary>Makes the character dismount, for guides and lessons whose controls don't exist on a mount.</summary>
    internal static void GetoffVehicle()
    {
        if (UnitManager.Instance?.PC?.p_UnitData.IsVehicle() == true) NetworkManager.Instance?.cq_zone_vehicle(0, 0);
    }

    public void Destroy()
    {
        StopRoutines();
        (m_dicGuideQuest, m_isVisitUsed) = (null, false);
    }

    /// <summary>
    /// Starts the guide about class changes as soon as the player has enough skill points, which may happen while the skill window is already open.
    /// </summary>
    protected override void initial()
    {
        _ = MessageManager.Instance?.Listen<Message.SkillLevelUp>(_ => After(0, () =>
        {
            // The level-up may have opened a popup later in the same frame, which the player reads first.
            if (UIManager.Instance?.IsOpenUI(eUI_TYPE.Skill) == true) CheckAndStartGuideQuest(eUI_TYPE.Skill);
        }));
        // The announcement has already shown the new skill, so the guide's quest is completed without a guide.
        _ = MessageManager.Instance?.Listen<Message.GuideSwap>(_ =>
        {
            if (Guides.FirstOrDefault(guide => guide.Value.Condition == DisplayUIType_e.Swap && IsActive(guide.Key)).Key is > 0 and var quest)
                SendCompleteGuideQuest(quest);
        });
    }

    /// <summary>Returns the window that a guide explains.</summary>
    internal static eUI_TYPE WindowOf(guide_data guide) => GuideKind.Of(guide.Condition).Window is not 0 and var special ? special
        : UIManager.GetMenuWindow(guide.Condition) is not 0 and var window ? window
        : UIManager.GetMenuWindow(ContentsOpenManager.GetMenuTypeFromDisplayUIType(guide.Condition));

    /// <summary>Waits until the player is free, not on auto play and in the quest's zone, and has room in the bag, then opens the guide.</summary>
    IEnumerator coCheckLevelUp(int story)
    {
        int zone = MetaTable.Instance.Get<quest_data>(story)?.Zone_meta_id ?? 0;
        bool isLate = false;
        do yield return Wait.Seconds(LOOK);
        while (!HasTurn(ref isLate) || (zone != 0 && zone != DataManager.Instance.Access<Data.World>().ZoneMetaID)
            || InventoryManager.Instance.IsInventoryFull() || QuestProcessor.IsBusy());
        if (DataManager.Instance.Access<Quest>().GetQuestInfo(story) is not { WaitLevelUp: true } || !IsDue(DisplayUIType_e.LevelUp)) yield break;
        m_isVisitUsed |= isLate;
        UIManager.Instance?.Open(eUI_TYPE.GuideLevelUp, new GuideLevelUpParam(story));
    }
}
