using ardo_define;
using Ardo.Auto;
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Progression;
using Ardo.Ui;
using Ardo.World;
using quest_meta;
using zone_meta;

namespace Ardo.Quests;

/// <summary>One quest: its name, what is to be done, and how much of it is.</summary>
public sealed partial class GameBoardQuestItem : Component
{
    const int FROM_LEVEL = 21819, GO_TO = 23378, AGAIN = 52563, PARTY = 21139, NO_ROOM = 23542, MAKE_ROOM = 23543;

    static readonly Color s_Main = new(1, 183 / 255f, 79 / 255f), s_Done = new(126 / 255f, 195 / 255f, 6 / 255f);

    public Sprite m_sprSymbol = null!;

    /// <summary>Takes taps on the whole entry.</summary>
    public Button m_btnSelect = null!;

    /// <summary>Shows while the character is on its way for it.</summary>
    public Sprite m_objSelect = null!;

    public Label m_lbTitle = null!, m_lbContents = null!, m_lbCount = null!;

    Quest.QuestElement? m_questInfo;
    bool m_bReady;

    bool IsDone => m_questInfo is { } quest && (quest.IsComplete || DataManager.Instance.Access<Quest>().IsReward(quest.MetaId));

    public void Set(Quest.QuestElement quest)
    {
        Clear();
        if (!m_bReady) m_btnSelect.Clicked.Add(OnSelectQuest);
        (m_bReady, m_questInfo) = (true, quest);
        quest.UpdateQuestElement += Show;
        quest.CompleteQuestElement += Show;
        Show();
    }

    public void Clear()
    {
        m_questInfo?.UpdateQuestElement -= Show;
        m_questInfo?.CompleteQuestElement -= Show;
        m_questInfo = null;
    }

    protected override void Update() => m_objSelect.Active = m_questInfo is { } quest && AutoPlayManager.Instance.AutoQuestMetaId == quest.MetaId;

    /// <summary>The character goes there; a second tap stops it. Who can be seen beside the words is meant instead.</summary>
    void OnSelectQuest()
    {
        if (m_questInfo is not { } quest || IsDone) return;
        if (UiCamera.Touch is { } touch && !IsWritten(touch) && InputManager.Instance?.Tap(touch.Position) == true) return;
        if (quest.WaitLevelUp && UIManager.Instance?.HasWindow(eUI_TYPE.GuideLevelUp) == true)
        {
            UIManager.Instance.Open<GuideLevelUpUI, GuideLevelUpUI.GuideLevelUpParam>(eUI_TYPE.GuideLevelUp, new(quest.MetaId));
            return;
        }
        if (QuestFunc.ExcuteShortcut(quest)) return;
        if (AutoPlayManager.Instance.AutoQuestMetaId != quest.MetaId && InventoryManager.Instance.IsInventoryFull())
        {
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(NO_ROOM), LocalizeText.Translation(MAKE_ROOM), () => MenuManager.MenuOpen(DisplayUIType_e.Inventory), null);
            return;
        }
        if (AutoPlayManager.Instance.AutoQuestMetaId == quest.MetaId) AutoPlayManager.Instance.StopAuto(bSave: false);
        else AutoPlayManager.Instance.PlayAuto(new QuestControllerData(quest.MetaId), bForceStart: false);
    }

    /// <summary>Whether a finger is on the words of the entry.</summary>
    bool IsWritten(UiTouch touch) => new[] { m_lbTitle, m_lbContents, m_lbCount }.Any(label =>
    {
        (Vector3 finger, Rect area, float width) = (touch.On(label.Node), label.Area, label.TextSize.X);
        float left = label.Align == TextAlign.Right ? area.X + area.Width - width : area.X;
        return new Rect(left, area.Y, width, area.Height).Contains(new(finger.X, finger.Y));
    });

    void Show()
    {
        if (m_questInfo is not { MetaData: { } row } quest) return;
        m_sprSymbol.SpriteName = GameDataFunc.GetSymbolName(row.Type, row.Objective_type1, row.Auto_play, row.Retry_type);
        m_lbTitle.Text = (row.Party_play ? LocalizeText.Translation(PARTY) + " " : "") + Label.Escape(row.Meta_name);
        m_lbTitle.Color = IsDone ? s_Done : row.Type == QuestType_e.Main ? s_Main : ConfigData.UIColor.NORMAL_COLOR;
        (string Text, string Count)[] lines = GetLines(quest, row);
        m_lbContents.Text = string.Join('\n', lines.Select(line => line.Text));
        m_lbCount.Text = string.Join('\n', lines.Select(line => line.Count));
    }

    /// <summary>What stops the player comes before what is to be done.</summary>
    static (string Text, string Count)[] GetLines(Quest.QuestElement quest, quest_data row)
    {
        if (quest.WaitLevelUp) return [(LocalizeText.Translation(FROM_LEVEL, row.Min_level), "")];
        int here = DataManager.Instance.Access<Data.World>().ZoneMetaID;
        if (quest.ZoneMetaId != 0 && quest.ZoneMetaId != here && !QuestFunc.GoesOnInWindow(quest) && MetaTable.Instance.Get<zone_data>(quest.ZoneMetaId) is { } zone) return [(LocalizeText.Translation(GO_TO, zone.ZoneName), "")];
        if (quest.Fail) return [(LocalizeText.Translation(AGAIN), "")];
        return [.. quest.StateCollect.Where(state => state.Category != 0).Select(state => (Label.Escape(state.Desc), GetCount(state)))];
    }

    static string GetCount(Quest.StateInfo state) => state.Category switch
    {
        QuestCategory_e.Meeting or QuestCategory_e.With or QuestCategory_e.Guardian => "0 / 1",
        QuestCategory_e.Damage => "",
        QuestCategory_e.ActiveStack => state.ObjectCount < 1 ? "" : $"{100 * state.Count / state.ObjectCount}%",
        _ => state.ObjectCount < 1 ? "" : $"{state.Count} / {state.ObjectCount}",
    };
}
