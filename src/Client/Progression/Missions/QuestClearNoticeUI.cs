/*
 * Set and SetMaking put notices into a queue, and a routine shows them one at a time. NextNotice
 * is called both when a notice is added and when one has finished, and m_bNotice makes the first
 * kind of call wait its turn. When a notice ends and the queue is empty, the window closes itself.
 * OnOpen empties the queue, so notices must be added after the window has opened.
 */
using Ardo.Crafts;
using Ardo.Data;
using Ardo.Options;
using Ardo.Ui;
using ardo_define;
using recipe_meta;

namespace Ardo.Progression;

/// <summary>Banner for finished quests and missions and for new levels of a craft. Shows them one after the other and then closes.</summary>
public sealed class QuestClearNoticeUI : UIBase2D
{
    const int LEARNED = 52400;
    const float STAYS = 3, VOLUME = 0.6f;

    public Widget m_sprRoot = null!;
    public Sprite m_sprMaking = null!;
    public Node m_objQuestIcon = null!, m_objNormalMissionIcon = null!;
    public Label m_lbTitle = null!, m_lbDesc = null!;

    readonly Queue<Notice> m_qNotice = new();
    /// <summary>
    /// True while a notice is on screen.
    /// </summary>
    bool m_bNotice;

    /// <param name="eRecipeType">The craft whose level the notice is about; 0 for a quest or mission.</param>
    readonly record struct Notice(recipe_type_e eRecipeType, QuestType_e eQuestType, string strTitle, string strDesc);

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestClearNotice;

    public void Set(QuestType_e eQuestType, string strTitle, string strDesc) => Add(new(0, eQuestType, strTitle, strDesc));

    public void SetMaking(recipe_type_e eRecipeType, int nLevel) =>
        Add(new(eRecipeType, 0, LocalizeText.Translation(LEARNED), Making.NewLevelText(eRecipeType, nLevel)));

    protected override void OnOpen()
    {
        base.OnOpen();
        m_qNotice.Clear();
        // If this stayed true from an earlier showing, NextNotice would return each time and no
        // notice would appear.
        m_bNotice = false;
        m_lbTitle.Text = m_lbDesc.Text = "";
    }

    void Add(Notice notice)
    {
        m_qNotice.Enqueue(notice);
        NextNotice();
    }

    void NextNotice()
    {
        // The notice stays in the queue; the running routine fetches it when its own time is over.
        // Three notices added together thus take about 9 seconds.
        if (m_bNotice) return;
        if (m_qNotice.TryDequeue(out Notice notice)) StartRoutine(coUpdateNotice(notice));
        else SelfClose();
    }

    IEnumerator coUpdateNotice(Notice notice)
    {
        m_bNotice = true;
        SoundManager.Instance?.PlayUISound("bundle/sound/ui/ui_achievement", VOLUME);
        // The craft decides first, because a craft notice carries 0 as its quest type; the mission
        // flag matters only without a craft. Exactly one of the three icons is shown.
        bool craft = notice.eRecipeType != 0, mission = notice.eQuestType == QuestType_e.Mission;
        (m_sprMaking.Active, m_objNormalMissionIcon.Active, m_objQuestIcon.Active) = (craft, !craft && mission, !craft && !mission);
        if (craft) m_sprMaking.SpriteName = MakingPossible.GetRecipeIconName((int)notice.eRecipeType);
        (m_lbTitle.Text, m_lbDesc.Text) = (notice.strTitle, notice.strDesc);
        WidgetTween.Replay(m_sprRoot.Node);
        yield return Wait.Seconds(STAYS);
        // Must be cleared before NextNotice, which would otherwise return without showing the next
        // notice or closing the window.
        m_bNotice = false;
        NextNotice();
    }
}
