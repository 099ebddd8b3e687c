using Ardo.Auto;
using Ardo.Quests;
using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>One way to more experience, with the page that leads there.</summary>
public sealed class GuideWayRow : Row<GuideWay>
{
    public Sprite m_sprIcon = null!;
    public Label m_lbName = null!, m_lbNote = null!;
    public Button m_btnJournal = null!, m_btnHunt = null!;

    protected override void Show(GuideWay way)
    {
        m_sprIcon.SpriteName = way.Sign;
        (m_lbName.Text, m_lbNote.Text) = (way.Name, way.Note);
        m_btnJournal.Active = way.Journal != 0;
        m_btnHunt.Active = way.Journal == 0;
    }

    /// <summary>From the journal one goes out into the world, and nothing must stand in the way there.</summary>
    [Bound]
    void OnClickJournal()
    {
        UIManager.Instance?.Close(eUI_TYPE.GuideLevelUp);
        UIManager.Instance?.Open<QuestJournalUI, QuestJournalUI.QuestJournalParam>(eUI_TYPE.QuestJournal, new(0, Data.Journal));
    }

    [Bound]
    void OnClickHunt()
    {
        UIManager.Instance?.Close(eUI_TYPE.GuideLevelUp);
        AutoPlayManager.Instance.Hunt();
    }
}
