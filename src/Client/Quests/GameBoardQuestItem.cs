using System.Text;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using quest_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Quests;

/// <summary>An entry of the quest list: the quest's name, objectives and progress.</summary>
public sealed partial class GameBoardQuestItem : Component
{
    const int FROM_LEVEL = 21819, HOW = 21820, GO_TO = 23378, AGAIN = 52563, READY = 52564, TAKES_POWER = 57741, PARTY = 21139,
        TODAY = 57337, TODAY_TEXT = 57338, FETCH = 21871, BRING = 21875, SEASON = 900975740;

    /// <summary>Width of the objectives with their counts, the gap between them, and the height of a text line, in UI units.</summary>
    const int WIDTH = 230, GAP = 10;
    const float LINE = 20.8f;

    /// <summary>The space between two lines, in UI units. A tap there counts as a tap on the text.</summary>
    const float BETWEEN = 4;

    static readonly Color s_Main = new(1, 183 / 255f, 79 / 255f), s_Done = new(126 / 255f, 195 / 255f, 6 / 255f);

    public Sprite m_sprSymbol = null!;

    /// <summary>Covers the whole entry.</summary>
    public Button m_btnSelect = null!;

    /// <summary>Shown while auto-play follows this quest.</summary>
    public Sprite m_objSelect = null!;

    public Label m_lbTitle = null!, m_lbContents = null!, m_lbCount = null!;

    Quest.QuestElement? m_questInfo;

    /// <summary>Id of an item that the quest needs and that the player doesn't have; 0 if nothing is missing.</summary>
    int m_nMissing;

    /// <summary>Number of items in the inventory that can be handed over for the quest.</summary>
    int m_nHeld;

    /// <summary>Whether the NPC whom the player escorts or protects is there.</summary>
    bool m_bAccompanied;

    /// <summary>Whether the player has to start this main quest, or start it again, and has less than the recommended combat power.</summary>
    bool m_bTooWeak;

    GameBoardQuest.GameBoardDailyQuestInfo? m_daily;

    /// <summary>How much higher this entry is than an entry with a title and one line of text, in UI units.</summary>
    public int MoreHeight { get; private set; }

    /// <summary>Meta id of the quest on display; 0 for the entry about the zone's daily quests.</summary>
    public int QuestMetaId => m_questInfo?.MetaId ?? 0;

    static bool IsAccompanied => QuestManager.Instance.GetProtectedNpcController(0) is not null;

    bool IsDone => m_questInfo is { } quest && (quest.IsComplete || DataManager.Instance.Access<Quest>().IsReward(quest.MetaId));

    public void Set(Quest.QuestElement quest)
    {
        m_questInfo = quest;
        quest.UpdateQuestElement += Show;
        quest.CompleteQuestElement += Show;
        Show();
    }

    /// <summary>Shows the daily quests of this zone.</summary>
    public void Set(GameBoardQuest.GameBoardDailyQuestInfo daily)
    {
        m_daily = daily;
        (m_sprSymbol.SpriteName, m_sprSymbol.Color) = (GameDataFunc.GetSymbolName(QuestType_e.DailyRandom, 0, false, 0), Color.White);
        m_lbTitle.Text = LocalizeText.Translation(TODAY, Label.Escape(MetaTable.Instance.Get<zone_data>(daily.ZoneMetaId)?.ZoneName ?? ""),
            daily.Left.Length, daily.MaxCount);
        m_lbTitle.Color = m_lbContents.Color = ConfigData.UIColor.NORMAL_COLOR;
        Write([(LocalizeText.Translation(TODAY_TEXT), "")]);
        m_objAuto.Node.Active = m_lbDistance.Node.Active = m_progressTime.Node.Active = m_objCancel.Active = false;
    }

    public void Clear()
    {
        m_questInfo?.UpdateQuestElement -= Show;
        m_questInfo?.CompleteQuestElement -= Show;
        (m_questInfo, m_daily) = (null, null);
    }

    protected override void Update() => m_objSelect.Active = m_questInfo is { } quest && AutoPlayManager.Instance.AutoQuestMetaId == quest.MetaId;

    /// <summary>Starts auto-play for the quest; a second tap stops it. A tap beside the text selects the unit that is visible there instead.</summary>
    [Bound]
    void OnSelectQuest()
    {
        if (UiCamera.Touch is { } touch && !IsWritten(touch) && InputManager.Instance?.Tap(touch.Position) == true) return;
        if (m_daily is not null) OpenJournal();
        // After the last main quest the entry opens the season ranking, or the level-up guide while no season runs.
        if (m_questInfo?.MetaData is { } row && QuestHandler.IsEnd(row))
        {
            if (FeatureServices.Get<IRankingSeason>().IsOn) UIManager.Instance?.Open(eUI_TYPE.SeasonTotalRank, default(UIEmptyParam));
            else UIManager.Instance?.Open(eUI_TYPE.GuideLevelUp, new GuideLevelUpParam(row.Meta_id));
        }
        if (m_questInfo is not { } quest) return;
        if (IsDone)
        {
            GoForReward(quest);
            return;
        }
        if (AutoPlayManager.Instance is { IsWaitingForPlayer: false } auto && auto.IsAutoQuest(quest.MetaId)) auto.StopQuest();
        else GameBoardQuest.OnSelectQuest(quest);
    }

    /// <summary>
    /// Gets the reward of a finished quest. For Maribel's quests, the character walks to the NPC who gives the reward. Other rewards come by themselves after a
    /// fight, so the player is asked to end the fight.
    /// </summary>
    static void GoForReward(Quest.QuestElement quest)
    {
        if (quest.QuestType != QuestType_e.Maribel && UnitManager.Instance?.PC is { IsBattle: true }) QuestProcessor.AskToEndFight(quest.MetaData);
        if (quest is { QuestType: QuestType_e.Maribel, MetaData: { } row }) AutoApproachController.GoToQuestNpc(row, eAPPROACH_TYPE.MaribelMove);
    }

    /// <summary>Opens the quest journal at this quest.</summary>
    [Bound]
    void OpenJournal()
    {
        if (ContentsOpenManager.Instance.IsOpenContentsFromUIType(DisplayUIType_e.QuestJournal))
            UIManager.Instance?.Open(eUI_TYPE.QuestJournal,
                new QuestJournalParam(m_daily?.Left[0] ?? m_questInfo?.MetaId ?? 0, 0));
    }

    /// <summary>Whether the touch is on the entry's text.</summary>
    bool IsWritten(UiTouch touch) => new[] { m_lbTitle, m_lbContents, m_lbCount }.Any(label =>
    {
        (Vector3 finger, Rect area, float width) = (touch.On(label.Node), label.Area, label.TextSize.X);
        float left = label.Align == TextAlign.Right ? area.X + area.Width - width : area.X;
        return new Rect(left, area.Y - BETWEEN, width, area.Height + (2 * BETWEEN)).Contains(new(finger.X, finger.Y));
    });

    void Show()
    {
        if (m_questInfo is not { MetaData: { } row } quest) return;
        (m_nMissing, m_nHeld, m_bAccompanied, m_bTooWeak) = (MissingFor(quest), quest.StateCollect.Sum(HeldFor), IsAccompanied, IsTooWeak(quest));
        (m_sprSymbol.SpriteName, m_sprSymbol.Color) = IsDone ? ("mark_check", s_Done)
            : (QuestHandler.IsEnd(row) ? FeatureServices.Get<IRankingSeason>().Watched.Sign
                : GameDataFunc.GetSymbolName(row.Type, row.Objective_type1, row.Auto_play, row.Retry_type), Color.White);
        m_lbTitle.Text = QuestHandler.IsEnd(row) ? LocalizeText.Translation(SEASON)
            : (row.Party_play ? LocalizeText.Translation(PARTY) + " " : "") + Label.Escape(row.Meta_name);
        bool barred = !IsDone && (quest.WaitLevelUp || m_bTooWeak);
        m_lbTitle.Color = IsDone ? s_Done : barred ? ConfigData.UIColor.QUEST_ITEM_COLOR_1 : row.Type == QuestType_e.Main ? s_Main
            : ConfigData.UIColor.NORMAL_COLOR;
        m_lbContents.Color = barred ? ConfigData.UIColor.QUEST_ITEM_COLOR_1 : ConfigData.UIColor.NORMAL_COLOR;
        Write(GetLines(quest, row));
    }

    /// <summary>Writes the objectives, which may wrap, and aligns each count with the first line of its objective.</summary>
    void Write((string Text, string Count)[] lines)
    {
        m_lbCount.Text = string.Join('\n', lines.Select(line => line.Count));
        int counts = (int)m_lbCount.TextSize.X;
        m_lbContents.Width = WIDTH - (counts == 0 ? 0 : counts + GAP);
        StringBuilder beside = new();
        foreach ((string text, string count) in lines)
        {
            m_lbContents.Text = text;
            beside.Append(count).Append('\n', Math.Max(1, (int)MathF.Round(m_lbContents.Height / LINE)));
        }
        m_lbCount.Text = beside.ToString().TrimEnd('\n');
        m_lbContents.Text = string.Join('\n', lines.Select(line => line.Text));
        MoreHeight = m_lbContents.Height - (int)MathF.Ceiling(LINE);
    }

    /// <summary>Returns the lines below the title: what prevents the quest, if anything does, else its objectives.</summary>
    (string Text, string Count)[] GetLines(Quest.QuestElement quest, quest_data row)
    {
        if (QuestHandler.IsEnd(row))
        {
            (string standing, string grade, _) = FeatureServices.Get<IRankingSeason>().Watched;
            return [(standing, ""), (grade, "")];
        }
        if (quest.WaitLevelUp) return [($"{LocalizeText.Translation(FROM_LEVEL, row.Min_level)}  [FFB74F]{LocalizeText.Translation(HOW)}[-]", "")];
        if (m_bTooWeak) return [(LocalizeText.Translation(TAKES_POWER, UiFormat.Number(row.Quest_start_recommended)), "")];
        if (row.Objective_type1 == QuestCategory_e.TreasureBox) return [(Label.Escape(row.Objective_string1), "")];
        int here = DataManager.Instance.Access<Data.World>().ZoneMetaID;
        int goal = QuestManager.GoalZoneOf(quest);
        if (!IsDone && goal != 0 && goal != here && !QuestFunc.GoesOnInWindow(quest)
            && MetaTable.Instance.Get<zone_data>(goal) is { Prologue: false } zone) return [(LocalizeText.Translation(GO_TO, zone.ZoneName), "")];
        if (quest.Fail) return [(LocalizeText.Translation(row.Retry_type == RetryType_e.Retry_and_popup ? READY : AGAIN), "")];
        if (QuestAreaWatch.IsOnItsWay(quest)) return [(Label.Escape(row.Objective_string2), UiFormat.Ratio(0, 1))];
        if (m_nMissing != 0) return [(LocalizeText.Translation(FETCH, ItemManager.GetItemNameWithColor(m_nMissing)), UiFormat.Ratio(0, 1))];
        Quest.StateInfo[] states = [.. quest.StateCollect.Where(state => state.Category != 0)];
        if (!IsDone && states.Length > 0 && Array.TrueForAll(states, state => state.Category == QuestCategory_e.Give && HeldFor(state) >= state.ObjectCount))
            return [(LocalizeText.Translation(BRING, Label.Escape(MetaTable.Instance.Get<unit_data>(row.Give_npc_meta_id)?.Meta_name ?? "")), "")];
        IEnumerable<(string, string)> aims = states.Select(state => (Label.Escape(state.Desc), GetCount(state)));
        return [.. QuestObjectiveLine.CompanionOf(row, IsDone) is { } companion ? aims.Prepend((Label.Escape(companion.What), companion.Count)) : aims];
    }

    static bool IsTooWeak(Quest.QuestElement quest) => quest is { Fail: true, MetaData: { Retry_type: RetryType_e.Retry_and_popup } row }
        && DataManager.Instance.Player?[Wire.SyncVar.PC_COMBAT_POWER] < row.Quest_start_recommended;

    /// <summary>
    /// For an objective to hand over items, returns how many of them the player has handed over or holds in the inventory; 0 for other objectives.
    /// </summary>
    static int HeldFor(Quest.StateInfo state) => state.Category != QuestCategory_e.Give ? 0
        : Math.Min(state.ObjectCount, state.Count + ItemManager.GetItemTotalCount(state.ObjectMetaId));

    static string GetCount(Quest.StateInfo state) => state.Category switch
    {
        QuestCategory_e.Meeting or QuestCategory_e.With or QuestCategory_e.Guardian => UiFormat.Ratio(Math.Min(1, state.Count), 1),
        QuestCategory_e.Damage => "",
        QuestCategory_e.Give => UiFormat.Ratio(HeldFor(state), state.ObjectCount),
        QuestCategory_e.ActiveStack => state.ObjectCount < 1 ? "" : $"{100 * state.Count / state.ObjectCount}%",
        _ => state.ObjectCount < 1 ? "" : UiFormat.Ratio(state.Count, state.ObjectCount),
    };
}
